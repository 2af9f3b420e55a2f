import { StyleSheet, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { planStepLabel } from "@/lib/habits/habitLabels";
import { BEDTIME_STEP_MIN, STEP_CHOICES } from "@/lib/plan/planEditing";
import type { PlanChatScript } from "@/lib/plan/usePlanChat";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { clockDate, minuteOfDay } from "@/lib/time/clockTime";
import { Button } from "@/ui/button";
import { Chip, ChipRow } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { Subheading } from "@/ui/text";
import { Spacing } from "@/ui/theme";
import { ClockInput } from "@/ui/timeWheel";
import { RevozGold } from "@/ui/tones";
import { ChatChoices } from "./chatChoices";

export type DockProps = { chat: PlanChatScript; editor: PlanEditor };

/** The answers to the three questions that make a plan. */
export function ChatQuestion({ chat, editor }: DockProps) {
  const { t } = useI18n();
  return (
    <>
      {chat.stage === "bedtime" && <BedtimeAnswer chat={chat} editor={editor} />}
      {chat.stage === "sound" && (
        <ChatChoices
          first={{ label: `🎧 ${t("planChatYes")}`, onPress: () => chat.answerSound(true) }}
          second={{ label: `🤫 ${t("planChatNo")}`, onPress: () => chat.answerSound(false) }}
        />
      )}
      {chat.stage === "steps" && <StepsAnswer chat={chat} editor={editor} />}
      {editor.chatHasPlan && <Button label={t("plxKeepPlan")} onPress={chat.keepPlan} variant="text" />}
    </>
  );
}

function BedtimeAnswer({
  chat: { pickedBedtime, pickBedtime, confirmBedtime },
  editor: { suggested, busy },
}: DockProps) {
  const { t, clockAtMinutes } = useI18n();
  const value0 = BEDTIME_STEP_MIN;
  return (
    <ThemeGlass padding={12} style={styles.card}>
      <Subheading style={styles.title}>{`🌙 ${t("planChatPickTime")}`}</Subheading>
      <ClockInput onChange={(time) => pickBedtime(minuteOfDay(time))} value={clockDate(pickedBedtime)} />
      <View style={styles.nudges}>
        <Chip grow label={t("planChatEarlier", { value0 })} onPress={() => pickBedtime(pickedBedtime - value0)} />
        {suggested !== null && suggested !== pickedBedtime && (
          <Chip
            label={`⭐ ${clockAtMinutes(suggested)}`}
            onPress={() => pickBedtime(suggested)}
            style={styles.best}
            textStyle={styles.onBest}
          />
        )}
        <Chip grow label={t("planChatLater", { value0 })} onPress={() => pickBedtime(pickedBedtime + value0)} />
      </View>
      <Button
        disabled={busy}
        label={`${t("planChatUseTime", { value0: clockAtMinutes(pickedBedtime) })} →`}
        onPress={confirmBedtime}
      />
    </ThemeGlass>
  );
}

function StepsAnswer({ chat: { picked, mostPicks, toggleStep }, editor: { plan } }: DockProps) {
  const { t } = useI18n();
  return (
    <ChipRow>
      {STEP_CHOICES.map((id) => {
        const selected = picked.includes(id);
        return (
          <Chip
            key={id}
            accessibilityRole="checkbox"
            disabled={!selected && picked.length >= mostPicks}
            label={`${selected ? "✓ " : ""}${t(planStepLabel(id, plan))}`}
            onPress={() => toggleStep(id)}
            selected={selected}
          />
        );
      })}
    </ChipRow>
  );
}

/** Stays in sight below the steps, which may be more than a small screen shows. */
export function FinishSteps({ chat: { picked, finishSteps } }: Pick<DockProps, "chat">) {
  const { t } = useI18n();
  return (
    <Button label={`${t(picked.length > 0 ? "planChatStepsDone" : "planChatStepsNone")} →`} onPress={finishSteps} />
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.two },
  title: { textAlign: "center" },
  nudges: { flexDirection: "row", gap: Spacing.two },
  best: { paddingHorizontal: 10, backgroundColor: RevozGold.gold },
  onBest: { color: RevozGold.onGold },
});
