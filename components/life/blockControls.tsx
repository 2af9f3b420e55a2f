/*
 * Editing controls for one block of a life plan: time, amount, item and deletion. The block lives
 * with the caller. Each control builds a changed block from the one it was given and hands it to
 * onChange, then shows the result when the caller passes it back in. What appears depends on the
 * block's kind and on whether it has an amount.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { lifeKindUnit, ownAmount, stepLifeAmount } from "@/lib/life/lifeAmounts";
import { iconLabel, LIFE_ITEM, lifeAmountText } from "@/lib/life/lifeCopy";
import { lifeKindChoices } from "@/lib/life/lifeItems";
import type { LifeBlock } from "@/lib/life/lifePlan";
import { shiftBlock } from "@/lib/life/lifeSchedule";
import { withItem, withUsualAmount } from "@/lib/life/planRows";
import { clockDate, hhmm, minuteOfDay, minutesOf } from "@/lib/time/clockTime";
import { Button } from "@/ui/button";
import { ChipRow } from "@/ui/chip";
import { ClockInput } from "@/ui/timeWheel";
import { Type } from "@/ui/type";

import { look } from "./lifeLook";
import { PanelChip } from "./panelChip";
import { Stepper } from "./stepper";
import { StepPill } from "./stepPill";

/**
 * Listed in screen order, giving −15, −5, the time, +5, +15. Both lists hold positive numbers,
 * since the labels add their own sign; the earlier steps are negated when they are passed to
 * shiftBlock.
 */
const LIFE_TIME_STEPS = { earlier: [15, 5], later: [5, 15] } as const;

/**
 * onChange expects the whole new block and not just the changed field. A caller that doesn't pass
 * it back leaves the next press working from the old values.
 */
type BlockProps = { block: LifeBlock; onChange: (block: LifeBlock) => void };

/** What can be changed of one block. */
export function BlockControls({ block, onChange, onDelete }: BlockProps & { onDelete: () => void }) {
  const { t } = useI18n();
  // Kinds without a choice of items give nothing here, and the picking row is left out along with
  // its note.
  const choices = lifeKindChoices(block.kind);
  return (
    <View style={styles.controls}>
      <TimeControl block={block} onChange={onChange} />
      <AmountControl block={block} onChange={onChange} />
      {choices && (
        <>
          <Text style={look.nightNote}>{t("lpexPick")}</Text>
          <ChipRow>
            {choices.map((item) => (
              <PanelChip
                key={item}
                label={iconLabel(t, LIFE_ITEM[item])}
                onPress={() => onChange(withItem(block, item))}
                selected={item === block.item}
              />
            ))}
          </ChipRow>
        </>
      )}
      {block.kind !== "wake" && (
        <Button destructive label={`🗑 ${t("lpexDelete")}`} onPress={onDelete} size="compact" variant="text" />
      )}
    </View>
  );
}

function TimeControl({ block, onChange }: BlockProps) {
  const { t } = useI18n();
  // Just whether the wheel is open. The time itself stays in the block, so steps and wheel move
  // the same value.
  const [wheel, setWheel] = useState(false);
  return (
    <>
      <Text style={look.nightNote}>{t("lpexTime")}</Text>
      <View style={styles.steps}>
        {LIFE_TIME_STEPS.earlier.map((step) => (
          <StepPill
            key={step}
            label={`−${step}`}
            onPress={() => onChange(shiftBlock(block, -step))}
            spoken={t("lpexEarlier", { value0: step })}
          />
        ))}
        <PanelChip
          accessibilityLabel={`${t("lpexTime")} ${block.time}`}
          accessibilityState={{ expanded: wheel }}
          grow
          label={block.time}
          onPress={() => setWheel(!wheel)}
          selected={wheel}
          textStyle={styles.time}
        />
        {LIFE_TIME_STEPS.later.map((step) => (
          <StepPill
            key={step}
            label={`+${step}`}
            onPress={() => onChange(shiftBlock(block, step))}
            spoken={t("lpexLater", { value0: step })}
          />
        ))}
      </View>
      {wheel && (
        <ClockInput
          minuteStep={1}
          onChange={(time) => onChange({ ...block, time: hhmm(minuteOfDay(time)) })}
          tone="night"
          value={clockDate(minutesOf(block.time) ?? 0)}
        />
      )}
    </>
  );
}

/**
 * Three outcomes: a stepper when the block has its own amount, a chip that adds the usual amount
 * when it has none but its kind has a unit, and nothing for a kind without a unit.
 */
function AmountControl({ block, onChange }: BlockProps) {
  const { t } = useI18n();
  // The stepper counts from this amount and keeps its unit; a step replaces the amount alone and
  // leaves the rest of the block as it was.
  const own = ownAmount(block);
  if (!own) {
    return lifeKindUnit(block.kind) ? (
      <PanelChip label={t("lpexAddAmount")} onPress={() => onChange(withUsualAmount(block))} />
    ) : null;
  }
  return (
    <Stepper
      label={t("lpexAmount")}
      lessLabel={t("lpexLess")}
      moreLabel={t("lpexMore")}
      onStep={(direction) => onChange({ ...block, amount: stepLifeAmount(own.amount, own.unit, direction) })}
      value={lifeAmountText(t, own)}
    />
  );
}

const styles = StyleSheet.create({
  controls: { gap: 8, paddingBottom: 10 },
  steps: { flexDirection: "row", alignItems: "center", gap: 5 },
  time: { ...Type.body, ...Type.figure },
});
