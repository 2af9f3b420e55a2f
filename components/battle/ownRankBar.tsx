import { StyleSheet, Text, View } from "react-native";

import { faint } from "@/components/dorm/dormColors";
import { useI18n } from "@/i18n/language";
import type { BattleEntry } from "@/lib/battle/types";
import { NightGlass } from "@/ui/glass";
import { spokenAs } from "@/ui/spoken";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

export function OwnRankBar({ entry: { rank, total } }: { entry: BattleEntry }) {
  const { t, formatNumber } = useI18n();
  const rankLabel = t("socialYourRank");
  const totalLabel = t("bdxLeadersTotal");
  return (
    <NightGlass padding={12} radius={22}>
      <View {...spokenAs(`${rankLabel} ${rank ?? "—"}, ${totalLabel} ${total}`)} style={styles.bar}>
        <Cell label={rankLabel} value={rank === null ? "—" : `#${formatNumber(rank)}`} />
        <View style={styles.rule} />
        <Cell label={totalLabel} value={formatNumber(total)} />
      </View>
    </NightGlass>
  );
}

function Cell({ label, value }: { label: string; value: string }) {
  return (
    <View style={styles.cell}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row" },
  rule: { width: 1, marginVertical: 4, backgroundColor: faint(0.14) },
  cell: { flex: 1, alignItems: "center" },
  label: { ...Type.micro, color: NightColor.muted },
  value: { ...Type.heading, ...Type.figure, color: RevozGold.gold },
});
