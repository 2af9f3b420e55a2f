import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { SHORT_DATE } from "@/i18n/shortDate";
import type { ChallengeNight } from "@/lib/challenge/types";
import { formatHm } from "@/lib/night/nightTimes";
import { dateOfDay } from "@/lib/time/dayKeys";
import { FitText } from "@/ui/fitText";
import { GlassInk, useGlassTone } from "@/ui/glass";
import { spokenAs } from "@/ui/spoken";
import { TickMark } from "@/ui/tick";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

/** The first `shown` nights of an attempt, also those of which `nights` has no record. */
export function NightList({ shown, nights }: { shown: number; nights: readonly ChallengeNight[] }) {
  if (shown === 0) return null;
  return (
    <View>
      {Array.from({ length: shown }, (_, index) => (
        <NightRow key={index} night={nights[index]} number={index + 1} />
      ))}
    </View>
  );
}

function NightRow({ number, night }: { number: number; night: ChallengeNight | undefined }) {
  const { t, locale, formatDate } = useI18n();
  const ink = GlassInk[useGlassTone()];
  const { tick, onTick } = useRevozTone();
  const title = t("chxNight", { value0: number });
  const detail =
    night &&
    t("chxNightDetail", {
      date: formatDate(dateOfDay(night.localDate), SHORT_DATE),
      duration: formatHm(night.sleepMs, locale).label,
      score: Math.round(night.score),
    });
  return (
    <View {...spokenAs([title, t("chxDone"), detail].filter(Boolean).join(", "))} style={styles.row}>
      <TickMark checked fill={tick} ink={onTick} size={24} style={[styles.ring, { borderColor: ink.muted }]} />
      <Text numberOfLines={1} style={[Type.captionStrong, { color: ink.text }]}>
        {title}
      </Text>
      {detail ? (
        <FitText
          boxStyle={styles.detailBox}
          minScale={0.8}
          style={[styles.detail, { color: ink.muted }]}
          text={detail}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 36 },
  ring: { borderWidth: 1.5 },
  detailBox: { flex: 1 },
  detail: { ...Type.micro, paddingRight: 2, textAlign: "right" },
});
