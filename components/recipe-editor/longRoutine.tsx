import { StyleSheet, Text, View } from "react-native";

import { LongCard } from "@/components/share/longCard";
import { useLongTone } from "@/components/share/longTone";
import { ZoneRow } from "@/components/share/zoneRow";
import { useI18n } from "@/i18n/language";
import { PLAN_STEP_NAMES } from "@/lib/habits/habitLabels";
import { type PlanItem, routineMinutes, stepMinutes } from "@/lib/plan/bedtimePlan";

const LIST = { ios: "list.bullet", android: "list" } as const;
const BARS = { ios: "chart.bar.fill", android: "bar_chart" } as const;

const DUSK_PINK = "#F49AC1";
const MIDNIGHT = "#4B3BB8";
const EVENING = [DUSK_PINK, "#C9A5F0", "#A88AF0", "#8B74F8", "#7058D8", "#5A47C2"];

function withLengths(items: readonly PlanItem[]) {
  const lengths = stepMinutes(items);
  return items.map((item, index) => ({ ...item, length: lengths[index] ?? 0 }));
}

export function Timeline({ items, bedtime }: { items: readonly PlanItem[]; bedtime: number }) {
  const { t, clockAtMinutes } = useI18n();
  const { accent, ink, muted, track } = useLongTone();
  return (
    <LongCard icon={LIST} title={t("shxStepsTitle")}>
      <View>
        {withLengths(items).map(({ id, offset, length }, index) => (
          <View key={id} style={styles.row}>
            <Text style={[styles.figure, styles.time, { color: muted }]}>{clockAtMinutes(bedtime + offset)}</Text>
            <View style={styles.rail}>
              <View style={[styles.dot, { backgroundColor: id === "ready" ? DUSK_PINK : accent }]} />
              {index < items.length - 1 && <View style={[styles.line, { backgroundColor: track }]} />}
            </View>
            <Text style={[styles.label, { color: ink }]}>{t(PLAN_STEP_NAMES[id])}</Text>
            <Text style={[styles.figure, styles.length, { color: muted }]}>
              {id === "ready" ? "" : t("rcpxStepMin", { value0: length })}
            </Text>
          </View>
        ))}
      </View>
    </LongCard>
  );
}

export function Breakdown({ items }: { items: readonly PlanItem[] }) {
  const { t } = useI18n();
  const total = Math.max(1, routineMinutes(items));
  const counted = withLengths(items).filter(({ id }) => id !== "ready");
  if (counted.length === 0) return null;
  return (
    <LongCard icon={BARS} title={t("shxBreakdownTitle")}>
      {counted.map(({ id, length }, place) => (
        <ZoneRow
          key={id}
          color={EVENING[place] ?? MIDNIGHT}
          detail={`${Math.round((length / total) * 100)}%`}
          name={t(PLAN_STEP_NAMES[id])}
          share={length / total}
          value={t("rcpxStepMin", { value0: length })}
        />
      ))}
    </LongCard>
  );
}

const LINE = 19;
const DOT = 11;
const ABOVE_DOT = (LINE - DOT) / 2;

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 10, minHeight: 40 },
  figure: { fontSize: 13, fontWeight: "700", lineHeight: LINE },
  time: { width: 44 },
  length: { minWidth: 48, textAlign: "right" },
  rail: { alignItems: "center" },
  dot: { width: DOT, height: DOT, marginTop: ABOVE_DOT, borderRadius: DOT / 2 },
  line: { flex: 1, width: 2, marginBottom: -ABOVE_DOT },
  label: { flex: 1, paddingBottom: 12, fontSize: 15, fontWeight: "800", lineHeight: LINE },
});
