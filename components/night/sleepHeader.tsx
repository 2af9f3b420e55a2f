import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goHome, open } from "@/lib/app/navigation";
import { type BedtimePlan, soundMinutes } from "@/lib/plan/bedtimePlan";
import { AppIcon } from "@/ui/appIcon";
import { IconKey } from "@/ui/iconKey";
import { NightColor } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

export function SleepHeader({ asleep, plan }: { asleep: boolean; plan: BedtimePlan }) {
  const { t } = useI18n();
  const sound = !asleep && plan.items.some(({ id }) => id === "sound");
  return (
    <View style={[styles.header, asleep && styles.faint]}>
      <IconKey
        accessibilityLabel={t("back")}
        glyph="close"
        hitSlop={12}
        onPress={goHome}
        style={styles.side}
        surface="night"
        tone="plain"
      />
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {t("sleepTracking")}
      </Text>
      {sound ? (
        <IconKey
          accessibilityLabel={`${t("tplxStepSound")}, ${t("soundSummary", { value0: soundMinutes(plan) })}`}
          icon={<AppIcon name={SPEAKER} size={22} surface="night" />}
          onPress={() => open("/bedtime-reminder")}
          style={styles.side}
          surface="night"
          tone="plain"
        />
      ) : (
        <View style={styles.side} />
      )}
    </View>
  );
}

const SPEAKER = { ios: "speaker.wave.2", android: "volume_up" } as const;

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", height: 44 },
  faint: { opacity: 0.55 },
  side: { width: ButtonMetrics.touchTarget, height: ButtonMetrics.touchTarget },
  title: { ...Type.subheading, flex: 1, color: NightColor.ink, textAlign: "center" },
});
