import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { RECOMMENDED_HOURS, type YouData } from "@/lib/insights/youData";
import { twoDigits } from "@/lib/time/clockTime";
import { HOUR_MINUTES } from "@/lib/time/durations";
import { Tag } from "@/ui/chip";
import { FitText } from "@/ui/fitText";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { useReplyTones } from "./replyTones";
import { Verdict } from "./verdict";

type TileProps = { value: string; label: string };

/** The user's own figures; `snoring` puts the nights with snores in place of the average. */
export function YouCard({ you, snoring }: { you: YouData; snoring: boolean }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const hours = { value0: RECOMMENDED_HOURS };
  const duration = (minutes: number) =>
    t("aiexHm", { value0: Math.floor(minutes / HOUR_MINUTES), value1: twoDigits(minutes % HOUR_MINUTES) });

  const tiles: TileProps[] = [
    { value: duration(you.sleptMin), label: t(you.lastNight ? "aiexLastNight" : "aiexLatest") },
  ];
  if (you.score !== null) tiles.push({ value: String(you.score), label: t("aiexScore") });
  if (snoring && !you.example) {
    tiles.push({ value: t("aiexSnoreValue", { value0: you.snored, value1: you.recent }), label: t("aiexSnoreTile") });
  } else if (you.averageMin !== null) {
    tiles.push({ value: duration(you.averageMin), label: t("aiexAverage", { value0: you.averageNights }) });
  }
  if (tiles.length < 3) tiles.push({ value: t("aiexHoursPlus", hours), label: t("aiexAdvice") });

  return (
    <>
      <View style={styles.tiles}>
        {tiles.map((tile) => (
          <Tile key={tile.label} {...tile} />
        ))}
        {you.example && (
          <Tag fill={RevozGold.gold} ink={RevozGold.onGold} label={t("aiexExample")} style={styles.example} />
        )}
      </View>
      {you.example ? (
        <Verdict text={t("aiexExampleNote")} tone="neutral" />
      ) : you.gapMin === 0 ? (
        <Verdict text={t("aiexOk", hours)} tone="success" />
      ) : (
        <Verdict text={t("aiexGap", { ...hours, value1: duration(you.gapMin) })} tone="warning" />
      )}
    </>
  );
}

function Tile({ value, label }: TileProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <View accessible style={[styles.tile, { backgroundColor: useReplyTones().neutral.fill }]}>
      <FitText style={styles.value} text={value} />
      <FitText minScale={0.8} style={styles.label} text={label} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    tiles: { flexDirection: "row", gap: 6 },
    tile: { flex: 1, minWidth: 0, paddingHorizontal: 6, paddingVertical: 12, borderRadius: 16 },
    value: { ...Type.subheading, ...Type.figure, color: palette.text, textAlign: "center" },
    label: { ...Type.micro, color: palette.textMuted, textAlign: "center" },
    example: { position: "absolute", top: -14, right: 0 },
  });
