import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { SIGNAL_COPY } from "@/lib/analysis/daytimeCopy";
import { GOAL_MS, nightView } from "@/lib/analysis/nightView";
import { useDaytime } from "@/lib/analysis/useDaytime";
import type { Href } from "@/lib/app/navigation";
import { formatHm } from "@/lib/night/nightTimes";
import { useNightWords } from "@/lib/night/nightWords";
import { tellsBedtime } from "@/lib/night/sleepTime";
import type { SleepSummary } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";
import { Appear } from "@/ui/appear";
import { AppIcon, type IconName } from "@/ui/appIcon";
import { FitText } from "@/ui/fitText";
import { GlassCard } from "@/ui/glass";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { FactorCard } from "./factorCard";
import { LifeColor, look } from "./lifeLook";
import { NextDayCard } from "./nextDayCard";
import { PlanDayCard } from "./planDayCard";
import { SceneHead } from "./sceneHead";

type DaytimeSectionsProps = { night: SleepSummary; nights: readonly SleepSummary[]; go: (target: Href) => void };

/** The cards of a night's report that link the day before to the night, and plan the next day. */
export function DaytimeSections({ night, nights, go }: DaytimeSectionsProps) {
  const { t, locale } = useI18n();
  const words = useNightWords(night);
  const reading = useDaytime(night, nights);
  const {
    factors,
    signals: [signal],
    hasRecords,
  } = reading.daytime;
  const { goalPercent, sleepMs } = nightView(night);
  const knowsBedtime = reading.day.from !== "night" || tellsBedtime(night);
  return (
    <>
      <Appear index={0}>
        <GlassCard style={styles.card} tone="dark">
          <SceneHead scene="daytime" sub={words("rpxDaySub")} title={t("rpxDayTitle")} />
          <View style={styles.chain}>
            <ChainLink
              icon="day"
              label={t("rpxChainDay")}
              value={t("rpxChainFactors", { value0: factors.length, count: factors.length })}
            />
            <Text aria-hidden style={styles.arrow}>
              →
            </Text>
            <ChainLink
              icon="night"
              label={t("rpxChainNight")}
              value={t(signal ? SIGNAL_COPY[signal] : "rpxChainSteady")}
            />
            <Text aria-hidden style={styles.arrow}>
              →
            </Text>
            <ChainLink icon="goal" label={t("rpxChainGoal")} value={`${goalPercent}%`} />
          </View>
          {factors.length === 0 && (
            <View>
              <Text style={look.nightTitle}>{t("rpxDayNone")}</Text>
              <Text style={look.nightText}>{t("rpxDayNoneBody")}</Text>
            </View>
          )}
        </GlassCard>
      </Appear>
      {factors.map((factor, place) => (
        <Appear key={`${factor.id}-${place}`} index={place + 1}>
          <FactorCard factor={factor} words={words} />
        </Appear>
      ))}
      {hasRecords && factors.some(({ tone }) => tone === "watch") && (
        <Appear index={factors.length + 1}>
          <Text style={[look.nightNote, look.centred]}>
            {t("rpxGoalNote", { value0: formatHm(sleepMs, locale).label, value1: GOAL_MS / HOUR })}
          </Text>
        </Appear>
      )}
      {!hasRecords && (
        <Appear index={2}>
          <PlanDayCard go={go} />
        </Appear>
      )}
      {knowsBedtime && (
        <Appear index={factors.length + 2}>
          <NextDayCard go={go} reading={reading} words={words} />
        </Appear>
      )}
    </>
  );
}

function ChainLink({ icon, label, value }: { icon: IconName; label: string; value: string }) {
  return (
    <View style={[look.fill, styles.link]}>
      <AppIcon color={NightColor.accent} name={icon} size={20} />
      <Text style={look.nightNote}>{label}</Text>
      <FitText minScale={0.7} style={styles.value} text={value} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  chain: { flexDirection: "row", alignItems: "center", gap: 3 },
  link: {
    alignItems: "center",
    gap: 2,
    paddingHorizontal: 4,
    paddingVertical: 10,
    borderRadius: 14,
    backgroundColor: LifeColor.inset,
  },
  arrow: { ...Type.captionStrong, color: LifeColor.forYou },
  value: { ...Type.captionStrong, color: NightColor.ink, textAlign: "center" },
});
