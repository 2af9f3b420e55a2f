import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { EXPERIMENT_NIGHTS, type ExperimentProgress, type ExperimentRun, nightNumber } from "@/lib/habits/experiments";
import { EXPERIMENT_LABELS } from "@/lib/habits/habitLabels";
import type { Answer } from "@/lib/habits/questions";
import { EXPERIMENT_CARDS } from "@/lib/insights/experimentCards";
import { signed } from "@/lib/numbers/signed";
import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";
import { Button, GlassButton } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { DoneButton } from "@/ui/doneButton";
import { FitText } from "@/ui/fitText";
import { NightGlass } from "@/ui/glass";
import { spokenAs } from "@/ui/spoken";
import { Note, Subheading } from "@/ui/text";
import { HomeSurface, SurfaceAppearance } from "@/ui/theme";
import { Type } from "@/ui/type";

import { DELTA_COLORS, deltaStyle } from "./deltaColors";

const MARKS = { yes: "✅", no: "❌", open: "◻️" } as const;
const NIGHTS = Array.from({ length: EXPERIMENT_NIGHTS }, (_, place) => place + 1);
const TODAY_FILL = "rgba(240,237,245,0.12)";

type RunningCardProps = {
  active: ExperimentRun;
  progress: ExperimentProgress;
  today: DayKey;
  task: ReactNode;
  onAnswer(answer: Answer): void;
  onFinish(): Promise<boolean>;
  onFinished(): void;
  onStop(): void;
};

export function RunningCard(props: RunningCardProps) {
  const { active, progress, today, task, onAnswer, onStop } = props;
  const { t } = useI18n();
  const { emoji, why } = EXPERIMENT_CARDS[active.id];
  const { night, done, delta } = progress;
  const asks = nightNumber(active, today) !== null && !active.adherence[today];
  const note = night === 0 ? "aipx2ExpFirst" : done ? "aipx2ExpDone" : "aipx2ExpChecked";

  return (
    <SurfaceAppearance surface="night">
      <NightGlass color={HomeSurface.night} padding={18} style={styles.card}>
        <View style={styles.top}>
          <Text aria-hidden style={styles.emoji}>
            {emoji}
          </Text>
          <View style={styles.titles}>
            <Subheading numberOfLines={2}>{t(EXPERIMENT_LABELS[active.id].title)}</Subheading>
            <Note numberOfLines={1}>{t(why)}</Note>
          </View>
          <Tag label={t("aipx2ExpNight", { value0: night, value1: EXPERIMENT_NIGHTS })} />
        </View>
        <NightMarks active={active} progress={progress} today={today} />
        {asks ? (
          <View style={styles.question}>
            <FitText style={styles.strong} text={t("aipx2ExpAsk")} />
            <View style={styles.answers}>
              <GlassButton
                compact
                label={t("aipx2ExpYes")}
                onPress={() => onAnswer("yes")}
                style={styles.answer}
                variant="glass"
              />
              <GlassButton compact label={t("aipx2ExpNo")} onPress={() => onAnswer("no")} style={styles.answer} />
            </View>
          </View>
        ) : (
          <Text accessibilityLiveRegion="polite" style={styles.strong}>
            {t(note)}
          </Text>
        )}
        {task}
        {delta === null ? (
          <Note>{t("aipx2ExpWaiting")}</Note>
        ) : (
          <Text style={[styles.strong, deltaStyle(delta, DELTA_COLORS.dark, 1)]}>
            {t("aipx2ExpSoFar", { value0: signed(delta) })}
          </Text>
        )}
        {done ? (
          <DoneButton
            burst
            label={t("aipx2ExpFinish")}
            onDone={props.onFinished}
            onPress={props.onFinish}
            tone="accent"
          />
        ) : (
          <Button hitSlop={8} label={t("aipx2ExpStop")} onPress={onStop} style={styles.stop} variant="text" />
        )}
      </NightGlass>
    </SurfaceAppearance>
  );
}

function NightMarks({ active, progress, today }: Pick<RunningCardProps, "active" | "progress" | "today">) {
  const { t } = useI18n();
  const missed = Object.values(active.adherence).filter((answer) => answer === "no").length;
  return (
    <View
      {...spokenAs(t("aipx2ExpDots", { value0: progress.adhered, value1: missed, count: progress.adhered }))}
      style={styles.nights}
    >
      {NIGHTS.map((night) => {
        const day = addCalendarDays(active.start, night);
        return (
          <View key={night} style={[styles.night, day === today && styles.today]}>
            <Text style={styles.strong}>{MARKS[active.adherence[day] ?? "open"]}</Text>
            <Note>{night}</Note>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14 },
  top: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10 },
  emoji: { ...Type.display, color: HomeSurface.nightInk },
  // On a narrow phone the pill goes below the title, which would be cut off beside it.
  titles: { flexGrow: 1, flexShrink: 1, flexBasis: 150 },
  strong: { ...Type.bodyStrong, color: HomeSurface.nightInk },
  nights: { flexDirection: "row" },
  night: { flex: 1, alignItems: "center", gap: 2, paddingVertical: 6, borderRadius: 12 },
  today: { backgroundColor: TODAY_FILL },
  question: { gap: 8 },
  answers: { flexDirection: "row", gap: 8 },
  answer: { flex: 1, minWidth: 104 },
  stop: { alignSelf: "center" },
});
