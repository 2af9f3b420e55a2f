import { useMemo } from "react";
import { StyleSheet, Text } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { goodnightLine, lateTonight } from "@/lib/companion/lines";
import { useRevozAddress } from "@/lib/companion/voice";
import { useApp } from "@/lib/night/app";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { useCompactNight } from "./useCompactNight";

type SleepIntroProps = {
  asleep: boolean;
  settling: boolean;
  /** The night that runs is another account's. */
  othersNight: boolean;
  startedAt: string | undefined;
  /** As a minute of the day. */
  bedtime: number | null;
};

export function SleepIntro({ asleep, settling, othersNight, startedAt, bedtime }: SleepIntroProps) {
  const { t } = useI18n();
  const compact = useCompactNight();
  const nightTitle = settling ? "slxSettlingTitle" : "slxListeningTitle";
  return (
    <Animated.View
      key={asleep ? "night" : "ready"}
      entering={FadeIn.duration(600)}
      style={[styles.intro, compact && styles.compactIntro]}
    >
      <Text
        accessibilityLiveRegion={asleep ? "polite" : "none"}
        accessibilityRole="header"
        aria-level={2}
        adjustsFontSizeToFit
        minimumFontScale={0.8}
        numberOfLines={3}
        style={[styles.title, compact && Type.heading, asleep && styles.nightTitle]}
      >
        {t(asleep ? nightTitle : "slxIdleTitle")}
      </Text>
      {!asleep && <Bedtime minutes={bedtime} />}
      {asleep && othersNight && <Text style={[styles.line, compact && Type.caption]}>{t("slxOthersNight")}</Text>}
      {asleep && !othersNight && <Goodnight startedAt={startedAt} />}
    </Animated.View>
  );
}

function Bedtime({ minutes }: { minutes: number | null }) {
  const { t, clockAtMinutes } = useI18n();
  const compact = useCompactNight();
  if (minutes === null) {
    return (
      <Text numberOfLines={2} style={[styles.line, compact && Type.caption]}>
        {t("slxIdleSubtitleNoPlan")}
      </Text>
    );
  }
  const clock = clockAtMinutes(minutes);
  return (
    <Pressable
      accessibilityLabel={`${t("homeRowBedtime")}, ${clock}`}
      accessibilityRole="button"
      hitSlop={12}
      onPress={() => open("/bedtime-reminder")}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Text numberOfLines={2} style={[styles.line, compact && Type.caption, styles.link]}>
        {t("slxIdleSubtitle", { value0: clock })}
      </Text>
    </Pressable>
  );
}

/** What the companion says as the user falls asleep; it knows how late it has become. */
function Goodnight({ startedAt }: { startedAt: string | undefined }) {
  const { nights } = useApp();
  const voice = useRevozAddress();
  const compact = useCompactNight();
  const words = useMemo(() => {
    if (!startedAt) return null;
    const start = new Date(startedAt);
    return voice.goodnight(goodnightLine(start, nights), lateTonight(start, nights));
  }, [voice, nights, startedAt]);
  if (!words) return null;
  return (
    <Text numberOfLines={4} style={[styles.line, compact && Type.caption]}>
      {words}
    </Text>
  );
}

const styles = StyleSheet.create({
  intro: { alignItems: "center", gap: 8, marginTop: 16 },
  title: { ...Type.title, color: NightColor.ink, textAlign: "center" },
  nightTitle: { color: NightColor.lavender },
  line: { ...Type.body, maxWidth: 340, color: NightColor.muted, textAlign: "center" },
  link: { textDecorationLine: "underline", textDecorationColor: "rgba(193, 186, 203, 0.4)" },
  pressed: { opacity: 0.6 },
  compactIntro: { gap: 4, marginTop: 4 },
});
