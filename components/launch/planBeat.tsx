import { StyleSheet, Text, View } from "react-native";
import { Easing } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { type GoalPlanStep, type LaunchGoal, planFor } from "@/lib/launch/launchStory";
import { CheckGlyph } from "@/ui/checkGlyph";
import { FitText } from "@/ui/fitText";
import { LaunchColor, Reveal, useOnce } from "@/ui/motionKit";
import { Type } from "@/ui/type";

import { LaunchHeading } from "./launchText";
import { Sheen } from "./sheen";

const TICK = 22;
const easeOutQuad = Easing.out(Easing.quad);

/** The first week's plan for the picked goal, ticked off step by step. */
export function PlanBeat({ goal }: { goal: LaunchGoal | null }) {
  const { t } = useI18n();
  const { label, steps } = planFor(goal);
  return (
    <>
      <LaunchHeading lines={[t("lfxValueTitle1")]} />
      <Reveal delay={250} style={styles.card}>
        <Sheen />
        <Text numberOfLines={2} style={styles.title}>
          {t("lfxPlanTitle")}
        </Text>
        <Text numberOfLines={1} style={styles.goal}>
          {t("lfxPlanGoal", { value0: t(label) })}
        </Text>
        {steps.map((step, index) => (
          <Reveal key={step.text} delay={600 + 300 * index}>
            <Step step={step} tickDelay={1100 + 300 * index} last={index === steps.length - 1} />
          </Reveal>
        ))}
      </Reveal>
    </>
  );
}

type StepProps = { step: GoalPlanStep; tickDelay: number; last: boolean };

function Step({ step: { when, text }, tickDelay, last }: StepProps) {
  const { t, clockAtMinutes } = useI18n();
  const time = typeof when === "number" ? clockAtMinutes(when) : t(WORDS[when]);
  return (
    <View accessible style={[styles.step, !last && styles.divided]}>
      <Tick delay={tickDelay} />
      <FitText text={time} boxStyle={styles.time} style={styles.timeText} />
      <Text numberOfLines={2} style={styles.text}>
        {keepTogether(t(text))}
      </Text>
    </View>
  );
}

const WORDS = { allNight: "lfxWhenAllNight", nightly: "lfxWhenNightly" } as const;

function Tick({ delay }: { delay: number }) {
  const drawn = useOnce(450, { delay, easing: easeOutQuad });
  return (
    <View style={styles.tick}>
      <CheckGlyph size={TICK} color={LaunchColor.gold} progress={drawn} />
    </View>
  );
}

/** A word joiner behind each hyphen between figures: a rhythm such as 4-7-8 stays on one line. */
const keepTogether = (text: string) => text.replace(/(\d-)(?=\d)/g, "$1\u2060");

const styles = StyleSheet.create({
  card: {
    marginTop: 22,
    paddingHorizontal: 18,
    paddingTop: 18,
    paddingBottom: 8,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: "rgba(246,210,122,0.4)",
    backgroundColor: LaunchColor.card,
    overflow: "hidden",
  },
  title: { ...Type.heading, color: LaunchColor.ink },
  goal: { ...Type.caption, marginTop: 4, marginBottom: 8, color: LaunchColor.accent },
  step: { minHeight: 50, flexDirection: "row", alignItems: "center", gap: 10, paddingVertical: 8 },
  divided: { borderBottomWidth: 1, borderBottomColor: LaunchColor.line },
  tick: { width: TICK, height: TICK, borderRadius: TICK / 2, backgroundColor: LaunchColor.line },
  time: { width: 48 },
  timeText: { ...Type.captionStrong, color: LaunchColor.gold, fontVariant: ["tabular-nums"] },
  text: { ...Type.body, flex: 1, color: LaunchColor.ink },
});
