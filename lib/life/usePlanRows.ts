import { useState } from "react";

import { LIFE_MAX_BLOCKS, type LifeBlock, type LifePlan, sameLifePlan } from "./lifePlan";
import { lifePlanWarnings } from "./lifeRules";
import { type AddableKind, inDayOrder, newRow, pairRows, type PlanEditorRow, planOfRows } from "./planRows";

export type PlanEditing = {
  /** Read once; another plan needs another editor. */
  value: LifePlan;
  baseline: LifePlan;
  bed?: string | null;
  onChange: (plan: LifePlan) => void;
};

/** The rows of the plan editor. An open row keeps its place while the plan that is handed on is sorted. */
export function usePlanRows({ value, baseline, bed, onChange }: PlanEditing) {
  const [rows, setRows] = useState(() => pairRows(value, baseline));
  /** A row's id, or the list of kinds to add. */
  const [opened, setOpened] = useState<number | "add" | null>(null);

  const plan = planOfRows(value, rows) ?? value;
  const ordered = inDayOrder(rows);
  const warnings = lifePlanWarnings(plan, bed);

  const commit = (next: PlanEditorRow[]) => {
    const edited = planOfRows(value, next);
    if (!edited) return;
    setRows(next);
    onChange(edited);
  };

  return {
    plan,
    rows: rows.map((row) => ({ ...row, warning: warnings[ordered.indexOf(row)] ?? null })),
    opened,
    full: rows.length >= LIFE_MAX_BLOCKS,
    changed: !sameLifePlan(plan, baseline),
    toggle: (target: number | "add") => {
      setRows(ordered);
      setOpened(opened === target ? null : target);
    },
    change: (id: number, block: LifeBlock) => commit(rows.map((row) => (row.id === id ? { ...row, block } : row))),
    remove: (id: number) => {
      setOpened(null);
      commit(inDayOrder(rows.filter((row) => row.id !== id)));
    },
    add: (kind: AddableKind) => {
      const row = newRow(kind, rows);
      commit(inDayOrder([...rows, row]));
      setOpened(row.id);
    },
    restore: () => {
      setOpened(null);
      setRows(pairRows(baseline, baseline));
      onChange(baseline);
    },
  };
}
