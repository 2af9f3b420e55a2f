import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { Completion } from "@/lib/life/blockMarks";
import { plannedAmount } from "@/lib/life/lifeAmounts";
import type { LifeRow, LifeToday } from "@/lib/life/lifeToday";
import { ProgressHeader } from "@/ui/progressHeader";
import { DayColor } from "@/ui/tones";

import { CompletionPanel, UndoPanel } from "./checklistPanels";
import { ChecklistRow } from "./checklistRow";
import { DayPanel } from "./panels";

type TodayChecklistProps = {
  today: LifeToday;
  /** Each takes the block's place in its plan. */
  onComplete: (index: number, completion?: Completion) => void;
  onSkip: (index: number) => void;
  onUndo: (index: number) => void;
};

export function TodayChecklist({ today: { rows, done, total }, onComplete, onSkip, onUndo }: TodayChecklistProps) {
  const { t } = useI18n();
  // A panel stays what it was opened as, for it still celebrates when its row is done.
  const [opened, setOpened] = useState<{ index: number; undoes: boolean } | null>(null);
  const close = () => setOpened(null);

  const press = ({ index, status, block }: LifeRow) => {
    if (opened?.index === index) close();
    else if (status === "pending" && !plannedAmount(block)) onComplete(index);
    else setOpened({ index, undoes: status !== "pending" });
  };
  const skip = ({ index, status }: LifeRow) => {
    close();
    if (status === "pending") onSkip(index);
  };
  const undo = ({ index }: LifeRow) => {
    close();
    onUndo(index);
  };
  const panelOf = (row: LifeRow) =>
    opened?.undoes ? (
      <UndoPanel onCancel={close} onUndo={() => undo(row)} />
    ) : (
      <CompletionPanel
        block={row.block}
        onConfirm={(completion) => onComplete(row.index, completion)}
        onDone={close}
        onSkip={() => skip(row)}
      />
    );

  return (
    <DayPanel style={styles.card}>
      <ProgressHeader
        caption={t("lbtxChecklistHint")}
        done={done}
        kicker={`✅ ${t("lbtxChecklistTitle")}`}
        label={t("lbtxProgress", { value0: done, value1: total })}
        total={total}
      />
      <View>
        {rows.map((row, place) => (
          <View key={row.key} style={place > 0 && styles.ruled}>
            <ChecklistRow onPress={() => press(row)} onSkip={() => skip(row)} row={row} />
            {opened?.index === row.index && panelOf(row)}
          </View>
        ))}
      </View>
    </DayPanel>
  );
}

const styles = StyleSheet.create({
  card: { padding: 10 },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: DayColor.cardLine },
});
