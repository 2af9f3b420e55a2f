/*
 * One row of the daily checklist: time, mark, label with detail, and a status tag. The same
 * content is drawn in two shells, a plain text row for rules and a pressable checkbox for blocks
 * that can be ticked or skipped. Wording and colours are derived from the row on each render, and
 * presses are passed up, so the row holds no state.
 */
import { StyleSheet, Text, View } from "react-native";

import { type I18n, type TranslationKey, useI18n } from "@/i18n/language";
import { plannedAmount } from "@/lib/life/lifeAmounts";
import { blockLabel, lifeAmountText, ownAmountText } from "@/lib/life/lifeCopy";
import type { LifeRow } from "@/lib/life/lifeToday";
import { Tag } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { StrikeText, TickMark } from "@/ui/tick";
import { DayColor, useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";

/**
 * Shared by the tick mark and the icon box of rules, so labels line up across both kinds of row.
 */
const MARK_SIZE = 30;
const GREEN = { fill: LifeColor.dayGreenFill, ink: LifeColor.dayGreenInk };
const AMBER = { fill: LifeColor.dayAmberFill, ink: LifeColor.dayAmberInk };
const PLAIN = { fill: DayColor.page, ink: DayColor.muted };

/**
 * The first three keys come from a rule, done and skipped from a mark, and the last three apply to
 * a block with neither. The satisfies clause checks the texts against the translation keys while
 * keeping the exact key names, which statusOf uses as its return type.
 */
const STATUS = {
  kept: { text: "lbtxRuleKept", ...GREEN },
  broken: { text: "lbtxRuleBroken", ...AMBER },
  waiting: { text: "lbtxRuleWaiting", ...PLAIN },
  done: { text: "lbtxDone", ...GREEN },
  skipped: { text: "lbtxSkipped", ...PLAIN },
  next: { text: "lbtxNext", fill: DayColor.brand, ink: DayColor.onAccent },
  overdue: { text: "lbtxOverdue", ...AMBER },
  todo: { text: "lbtxTodo", ...PLAIN },
} as const satisfies Record<string, { text: TranslationKey; fill: string; ink: string }>;

function statusOf({ rule, mark, next, overdue }: LifeRow): keyof typeof STATUS {
  const pending = overdue ? "overdue" : "todo";
  return rule ?? mark?.status ?? (next ? "next" : pending);
}

/**
 * Without a marked time a block shows its own amount and a rule shows nothing. With one, the
 * detail says when it was done, adding how much if an amount was planned.
 */
function detailOf(t: I18n["t"], { block, mark, rule }: LifeRow): string | null {
  if (!mark?.time) return rule ? null : ownAmountText(t, block);
  const planned = plannedAmount(block);
  if (!planned) return t("lbtxDoneAt", { value0: mark.time });
  // The unit comes from the plan and the number from the mark where it has one. With 250 planned
  // and 200 marked it shows 200; with no marked amount it shows 250. A marked 0 is kept, since ??
  // replaces just null and undefined.
  const had = lifeAmountText(t, { ...planned, amount: mark.amount ?? planned.amount });
  return t("lbtxDoneAtAmount", { value0: mark.time, value1: had });
}

type ChecklistRowProps = { row: LifeRow; onPress: () => void; onSkip: () => void };

export function ChecklistRow({ row, onPress, onSkip }: ChecklistRowProps) {
  const { t } = useI18n();
  // A rule can't be ticked by hand, so its row takes no presses and is read out as a single piece
  // of text. The return comes after the hook above, which keeps the hook order the same for both
  // kinds of row.
  if (row.rule) {
    return (
      <View accessible accessibilityRole="text" style={styles.row}>
        <RowContent row={row} />
      </View>
    );
  }
  // Skipping is offered while the row is pending, by long press or by the "skip" accessibility
  // action, which gives screen reader users the same way in. A plain press is passed on in any
  // state, so the caller can also react to rows that are already done or skipped.
  const pending = row.status === "pending";
  return (
    <Pressable
      accessibilityActions={pending ? [{ name: "skip", label: t("lbtxSkip") }] : []}
      accessibilityHint={t("lbtxChecklistHint")}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: row.status === "done" }}
      onAccessibilityAction={({ nativeEvent }) => nativeEvent.actionName === "skip" && onSkip()}
      onLongPress={() => pending && onSkip()}
      onPress={onPress}
      style={[styles.row, row.next && styles.next]}
    >
      <RowContent row={row} />
    </Pressable>
  );
}

function RowContent({ row }: { row: LifeRow }) {
  const { t } = useI18n();
  const { tick, onTick } = useRevozTone("day");
  const { icon, label } = blockLabel(t, row.block);
  const { text, fill, ink } = STATUS[statusOf(row)];
  const detail = detailOf(t, row);
  // Done and skipped rows both count as over, which fades the time and strikes the label through.
  // Skipped alone swaps the icon for a dash and changes the mark's background.
  const [over, skipped] = [row.status !== "pending", row.status === "skipped"];
  return (
    <>
      <Text style={[look.time, styles.time, over && styles.faded]}>{row.block.time}</Text>
      {row.rule ? (
        <View aria-hidden style={styles.rule}>
          <Text style={Type.caption}>{icon}</Text>
        </View>
      ) : (
        <TickMark
          checked={row.status === "done"}
          fill={tick}
          ink={onTick}
          size={MARK_SIZE}
          style={skipped ? styles.skipped : styles.open}
        >
          <Text aria-hidden style={look.dayText}>
            {skipped ? "–" : icon}
          </Text>
        </TickMark>
      )}
      <View style={look.fill}>
        <StrikeText
          color={DayColor.muted}
          done={over}
          numberOfLines={2}
          textStyle={[styles.label, over && styles.muted]}
        >
          {label}
        </StrikeText>
        {detail ? (
          <Text numberOfLines={1} style={look.dayNote}>
            {detail}
          </Text>
        ) : null}
      </View>
      <Tag fill={fill} ink={ink} label={t(text)} style={styles.status} />
    </>
  );
}

/**
 * The tag's maximum width of 96 stops a long translation from squeezing the label, which takes the
 * space in between.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 6, minHeight: 52, padding: 6, borderRadius: 14 },
  next: { backgroundColor: LifeColor.dayInset },
  time: { color: DayColor.ink },
  faded: { opacity: 0.5 },
  rule: {
    width: MARK_SIZE,
    height: MARK_SIZE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 9,
    backgroundColor: LifeColor.dayAmberFill,
  },
  open: { backgroundColor: DayColor.page },
  skipped: { backgroundColor: DayColor.lavender },
  label: { ...Type.captionStrong, color: DayColor.ink },
  muted: { color: DayColor.muted },
  status: { maxWidth: 96, paddingHorizontal: 8 },
});
