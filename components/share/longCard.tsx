import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { AppIcon, type AppIconProps } from "@/ui/appIcon";

import { LongColor, useLongTone } from "./longTone";

type Icon = AppIconProps["name"];

type LongCardProps = { title?: string; icon?: Icon; right?: ReactNode; children?: ReactNode };

/** One section of a long image. Without a title it has no head, whatever else is given. */
export function LongCard({ title, icon, right, children }: LongCardProps) {
  const tone = useLongTone();
  return (
    <View style={[styles.card, { backgroundColor: tone.card, borderColor: tone.cardLine }]}>
      {title ? (
        <View style={styles.row}>
          {icon && <AppIcon color={tone.revoz ? tone.accent : tone.muted} name={icon} size={15} />}
          <Text numberOfLines={1} style={[styles.title, { color: tone.ink }]}>
            {title}
          </Text>
          {right}
        </View>
      ) : null}
      {children}
    </View>
  );
}

export function InfoLine({ icon, text }: { icon: Icon; text: string }) {
  const { muted } = useLongTone();
  return (
    <View style={styles.row}>
      <AppIcon color={muted} name={icon} size={13} />
      <Text numberOfLines={2} style={[styles.info, { color: muted }]}>
        {text}
      </Text>
    </View>
  );
}

export function SummaryRow({ icon, label, value }: { icon?: Icon; label: string; value: string }) {
  const { muted, ink } = useLongTone();
  return (
    <View style={styles.row}>
      {icon && <AppIcon color={muted} name={icon} size={13} />}
      <Text numberOfLines={1} style={[styles.label, { color: muted }]}>
        {label}
      </Text>
      <Text numberOfLines={2} style={[styles.value, { color: ink }]}>
        {value}
      </Text>
    </View>
  );
}

export function Milestone({ text, badge }: { text: string; badge: string }) {
  const tone = useLongTone();
  return (
    <View style={[styles.milestone, { borderColor: tone.track }]}>
      <Text style={[styles.milestoneText, { color: tone.muted }]}>{text}</Text>
      <View style={styles.badgeGroup}>
        <Text style={styles.trophy}>🏆</Text>
        <Text style={[styles.badge, { color: tone.revoz ? tone.accent : LongColor.amber }]}>{badge}</Text>
      </View>
    </View>
  );
}

export function StatusPill({ kind, label }: { kind: "good" | "watch" | "info"; label: string }) {
  const tone = useLongTone();
  const color = kind === "good" || kind === "watch" ? tone[kind] : tone.accent;
  return (
    <View style={[styles.pill, { borderColor: color }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={[styles.pillText, { color }]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, marginHorizontal: 12, padding: 16, borderWidth: 1, borderRadius: 22 },
  row: { flexDirection: "row", alignItems: "center", gap: 6 },
  title: { flex: 1, fontSize: 17, fontWeight: "900" },
  info: { flex: 1, fontSize: 13, lineHeight: 18, fontWeight: "600" },
  label: { flex: 1, fontSize: 13, fontWeight: "600" },
  value: { maxWidth: "60%", fontSize: 13, fontWeight: "900", textAlign: "right" },
  milestone: { flexDirection: "row", alignItems: "center", gap: 10, paddingTop: 12, borderTopWidth: 1 },
  milestoneText: { flex: 1, fontSize: 12.5, lineHeight: 18, fontWeight: "600" },
  badgeGroup: { flexDirection: "row", alignItems: "center", gap: 3 },
  trophy: { fontSize: 18 },
  badge: { fontSize: 20, fontWeight: "900", fontStyle: "italic" },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 999,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  pillText: { fontSize: 11, fontWeight: "800" },
});
