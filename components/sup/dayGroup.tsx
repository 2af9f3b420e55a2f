import { StyleSheet, Text, View } from "react-native";

import { type I18n, useI18n } from "@/i18n/language";
import { cardDate } from "@/lib/sup/cardDate";
import { type LedgerDay, signedSup } from "@/lib/sup/ledger";
import { dayStamp, daysBetween } from "@/lib/time/dayKeys";
import { AppIcon } from "@/ui/appIcon";
import { RowGroup } from "@/ui/listRow";
import { spokenAs } from "@/ui/spoken";
import { Note, Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { sourceRow } from "./ledgerSources";

function dayLabel({ key, date }: LedgerDay, today: Date, i18n: I18n): string {
  const age = daysBetween(key, dayStamp(today));
  if (age === 0) return i18n.t("supHistoryToday");
  if (age === 1) return i18n.t("supHistoryYesterday");
  return cardDate(date, i18n, date.getFullYear() === today.getFullYear() ? undefined : "numeric");
}

const amountText = (amount: number, i18n: I18n) => i18n.t("supSignedAmount", { value0: signedSup(amount, i18n) });

export function DayGroup({ day, today }: { day: LedgerDay; today: Date }) {
  const i18n = useI18n();
  return (
    <View style={styles.day}>
      <View style={styles.header}>
        <Note accessibilityRole="header" aria-level={2} style={Type.captionStrong}>
          {dayLabel(day, today, i18n)}
        </Note>
        <Note style={styles.figure}>{amountText(day.net, i18n)}</Note>
      </View>
      <RowGroup>
        {day.entries.map((entry) => (
          <EntryRow key={entry.id} entry={entry} />
        ))}
      </RowGroup>
    </View>
  );
}

function EntryRow({ entry }: { entry: LedgerDay["entries"][number] }) {
  const i18n = useI18n();
  const { success, text } = usePalette();
  const [labelKey, icon] = sourceRow(entry.source);
  const label = i18n.t(labelKey);
  const amount = amountText(entry.amount, i18n);
  const time = i18n.formatDate(entry.when, { hour: "numeric", minute: "2-digit" });
  return (
    <View {...spokenAs([label, amount, time].join(", "))} style={styles.row}>
      <AppIcon frame="chip" name={icon} size={16} />
      <View style={styles.words}>
        <Paragraph numberOfLines={1}>{label}</Paragraph>
        <Note>{time}</Note>
      </View>
      <Text style={[Type.bodyStrong, styles.figure, { color: entry.amount >= 0 ? success : text }]}>{amount}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  day: { gap: 8 },
  header: { flexDirection: "row", justifyContent: "space-between", gap: 12, paddingHorizontal: 4 },
  row: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 56, paddingVertical: 8 },
  words: { flex: 1 },
  figure: { fontVariant: ["tabular-nums"] },
});
