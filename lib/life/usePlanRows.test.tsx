import { act, renderHook } from "@testing-library/react";

import type { LifeBlock, LifePlan } from "./lifePlan";
import { pairRows, withItem } from "./planRows";
import { usePlanRows } from "./usePlanRows";

const water = (time: string): LifeBlock => ({ kind: "water", time });
const plan = (...blocks: LifeBlock[]): LifePlan => ({
  goal: "focus",
  blocks: [{ kind: "wake", time: "06:30" }, ...blocks],
});
const baseline = plan(water("10:00"), water("15:00"));

test("an unchanged block keeps its own base, and an extra one has none", () => {
  const rows = pairRows(plan(water("09:00"), water("10:00"), water("18:00")), baseline);
  expect(rows.map(({ base }) => base?.time)).toEqual(["06:30", "15:00", "10:00", undefined]);
});

test("another workout brings its length, unless one was chosen", () => {
  const walk = (amount: number): LifeBlock => ({
    kind: "exercise",
    time: "17:00",
    item: "brisk_walk",
    amount,
    unit: "min",
  });
  expect([20, 30].map((amount) => withItem(walk(amount), "strength").amount)).toEqual([45, 30]);
});

test("an open row keeps its place and its warning while the plan is handed on sorted", () => {
  const onChange = jest.fn();
  const { result } = renderHook(() => usePlanRows({ value: baseline, baseline, bed: "23:00", onChange }));
  const warnings = () => result.current.rows.map(({ warning }) => warning);
  act(() => result.current.toggle(1));
  act(() => result.current.change(1, water("22:00")));
  expect(onChange).toHaveBeenLastCalledWith(plan(water("15:00"), water("22:00")));
  expect(warnings()).toEqual([null, "waterLate", null]);
  act(() => result.current.toggle(1));
  expect(warnings()).toEqual([null, null, "waterLate"]);
});
