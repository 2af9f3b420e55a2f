/*
 * Panels that open for a checklist entry: one to confirm that a block was done, with its amount
 * and time, and one to undo. The confirming panel collects both values in its own state and
 * reports them in a single call, so nothing reaches the caller before confirm or skip is pressed.
 * Its time is a minute count relative to today that may run below zero into yesterday.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { Completion } from "@/lib/life/blockMarks";
import { LIFE_AMOUNT_SPEC, plannedAmount, stepLifeAmount } from "@/lib/life/lifeAmounts";
import { lifeAmountText } from "@/lib/life/lifeCopy";
import type { LifeBlock } from "@/lib/life/lifePlan";
import { hhmm, minuteOfDay, wrapMinutes } from "@/lib/time/clockTime";
import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { Button } from "@/ui/button";
import { DoneButton } from "@/ui/doneButton";

import { LifeColor, look } from "./lifeLook";
import { Stepper } from "./stepper";

const STEP_MIN = 15;
/**
 * Minutes, so 16 hours, or 64 steps of 15 back from the present.
 */
const LONGEST_AGO_MIN = 960;

type CompletionPanelProps = {
  block: LifeBlock;
  /**
   * Called on the press, before the celebration. An undefined amount means the block has none
   * planned, and undefined minutes mean now.
   */
  onConfirm: (completion: Completion) => void;
  /** Follows the celebration. */
  onDone: () => void;
  onSkip: () => void;
};

/** Asks how much it was, and when. */
export function CompletionPanel({ block, onConfirm, onDone, onSkip }: CompletionPanelProps) {
  const { t } = useI18n();
  // Follows the clock while the panel is open, whereas minutes keeps its starting value. Opened at
  // 600 and still open at 601, the panel therefore counts the time as earlier and shows it as a
  // clock time.
  const current = minuteOfDay(useMinuteClock());
  // Starts from the planned amount. A block without one gets no amount stepper, and the completion
  // then carries no amount.
  const [had, setHad] = useState(plannedAmount(block));
  // Below zero it is yesterday's.
  const [minutes, setMinutes] = useState(current);
  // Decides between a stated time and "now". At 00:10 current is 10 and one step back gives −5,
  // which is earlier, so confirming passes it through wrapMinutes to get a time of day again.
  // Stepping later is capped at current: from 595 with current at 600 a step lands on 600 and not
  // 610, which reads as now and sends no minutes.
  const earlier = minutes < current;
  return (
    <View style={styles.panel}>
      {had && (
        <Stepper
          canLess={had.amount > LIFE_AMOUNT_SPEC[had.unit].min}
          canMore={had.amount < LIFE_AMOUNT_SPEC[had.unit].max}
          label={t("lbtxAmountLabel")}
          lessLabel={t("lbtxLess")}
          moreLabel={t("lbtxMore")}
          onStep={(direction) => setHad({ ...had, amount: stepLifeAmount(had.amount, had.unit, direction) })}
          value={lifeAmountText(t, had)}
        />
      )}
      <Stepper
        canLess={current - minutes < LONGEST_AGO_MIN}
        canMore={earlier}
        label={t("lbtxTimeLabel")}
        lessLabel={t("lbtxEarlier", { value0: STEP_MIN })}
        moreLabel={t("lbtxLater", { value0: STEP_MIN })}
        onStep={(direction) => setMinutes(Math.min(current, minutes + direction * STEP_MIN))}
        value={earlier ? hhmm(minutes) : t("lbtxNowTime")}
      />
      {block.kind === "coffee" && <Text style={look.dayNote}>☕ {t("lbtxCaffeineLinked")}</Text>}
      <View style={look.row}>
        <PanelButton label={t("lbtxSkip")} onPress={onSkip} />
        <View style={look.fill}>
          <DoneButton
            compact
            label={t("lbtxConfirm")}
            onDone={onDone}
            onPress={() => onConfirm({ amount: had?.amount, minutes: earlier ? wrapMinutes(minutes) : undefined })}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * Undoing takes a second, deliberate press here. The panel changes nothing itself; closing it is
 * up to the caller in both cases.
 */
export function UndoPanel({ onCancel, onUndo }: { onCancel: () => void; onUndo: () => void }) {
  const { t } = useI18n();
  return (
    <View style={[styles.panel, look.row]}>
      <PanelButton label={t("lbtxCancel")} onPress={onCancel} />
      <PanelButton label={t("lbtxUndo")} onPress={onUndo} primary />
    </View>
  );
}

/**
 * Secondary unless told otherwise, so the stronger look is kept for the action that the panel was
 * opened for.
 */
function PanelButton({ label, primary = false, onPress }: { label: string; primary?: boolean; onPress: () => void }) {
  return (
    <View style={look.fill}>
      <Button label={label} onPress={onPress} size="compact" variant={primary ? "primary" : "secondary"} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10, marginTop: 2, marginBottom: 8, padding: 12, borderRadius: 16, backgroundColor: LifeColor.dayInset },
});
