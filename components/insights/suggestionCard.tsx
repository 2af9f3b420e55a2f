import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { ExperimentId } from "@/lib/habits/experiments";
import { EXPERIMENT_LABELS } from "@/lib/habits/habitLabels";
import { EXPERIMENT_CARDS } from "@/lib/insights/experimentCards";
import { GlassButton } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { Note, Subheading } from "@/ui/text";
import { RevozGold } from "@/ui/tones";

import { IconDot } from "./iconDot";

export const SUGGESTION_WIDTH = 232;

type SuggestionCardProps = { id: ExperimentId; first: boolean; task: ReactNode; onStart(): void };

export function SuggestionCard({ id, first, task, onStart }: SuggestionCardProps) {
  const { t } = useI18n();
  const { emoji, why, effort, goal } = EXPERIMENT_CARDS[id];
  return (
    <ThemeGlass style={styles.card}>
      <View style={styles.top}>
        <IconDot emoji={emoji} size={56} />
        {first && <Tag fill={RevozGold.gold} ink={RevozGold.onGold} label={t("aipx2ExpForYou")} />}
      </View>
      <Subheading numberOfLines={2} style={styles.title}>
        {t(EXPERIMENT_LABELS[id].title)}
      </Subheading>
      <Note numberOfLines={2} style={styles.why}>
        {t(why)}
      </Note>
      <View style={styles.chips}>
        <Tag label={t(effort)} />
        <Tag label={t(goal)} />
      </View>
      <GlassButton compact label={t("aipx2ExpStart")} onPress={onStart} />
      {task}
    </ThemeGlass>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, width: SUGGESTION_WIDTH, gap: 10 },
  top: { flexDirection: "row", alignItems: "flex-start", justifyContent: "space-between" },
  title: { minHeight: 44 },
  why: { minHeight: 36 },
  chips: { alignItems: "flex-start", gap: 6 },
});
