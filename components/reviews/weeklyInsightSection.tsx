import { useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";

import { AiScan, FLAT_BARS } from "@/components/analysis/aiScan";
import type { PlanTask } from "@/components/habits/usePlanTask";
import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";
import { scoresOf } from "@/lib/reviews/nightStatistics";
import { checkInBasis } from "@/lib/reviews/reviewLines";
import type { WeeklyInsightInput } from "@/lib/reviews/types";
import { MIN_INSIGHT_NIGHTS, type WeeklyInsight } from "@/lib/reviews/weeklyInsight";
import { BuddyDisc } from "@/ui/chat";
import { GlassCard } from "@/ui/glass";
import { STACK_TONES } from "@/ui/stackedCards";
import { Subheading } from "@/ui/text";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { ExampleTag } from "./exampleTag";
import { InsightFindings } from "./insightFindings";

const SCAN_STEPS = ["hpxWiStepNights", "hpxWiStepAnswers", "rpxAiStepWrite"] as const;

type WeeklyInsightSectionProps = {
  input: WeeklyInsightInput;
  /** Null while it is worked out. */
  insight: WeeklyInsight | null;
  sample?: boolean;
  planTask?: PlanTask;
};

function scanBars({ nights }: WeeklyInsightInput): readonly number[] {
  const scores = scoresOf(nights);
  return scores.length >= MIN_INSIGHT_NIGHTS ? scores.map((score) => score / 100) : FLAT_BARS;
}

/** The companion reads the week once; later results show at once. */
export function WeeklyInsightSection({ input, insight, sample = false, planTask }: WeeklyInsightSectionProps) {
  const { t } = useI18n();
  const buddyId = useApp().buddyId ?? "rudu";
  const [scanned, setScanned] = useState(false);
  return (
    <GlassCard tone="dark" radius={22} style={styles.card}>
      <View style={styles.head}>
        <BuddyDisc id={buddyId} size={46} color={NightColor.lavender} />
        <View style={styles.texts}>
          <View style={styles.titleRow}>
            <Subheading style={styles.title}>{t("hpxWiTitle")}</Subheading>
            {sample && <ExampleTag />}
          </View>
          {insight && <Text style={styles.basis}>{checkInBasis(t, insight.basis)}</Text>}
        </View>
      </View>
      {!insight && <ActivityIndicator accessibilityLabel={t("reviewLoading")} color={NightColor.accent} />}
      {insight && !scanned && (
        <AiScan
          buddyId={buddyId}
          bars={scanBars(input)}
          basis={insight.basis.nights}
          steps={SCAN_STEPS}
          onDone={setScanned}
        />
      )}
      {insight && scanned && <InsightFindings insight={insight} planTask={sample ? undefined : planTask} />}
    </GlassCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14 },
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  texts: { flex: 1, gap: 2 },
  titleRow: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 8 },
  title: { ...Type.subheading, color: STACK_TONES.plum.ink },
  basis: { ...Type.micro, color: NightColor.muted },
});
