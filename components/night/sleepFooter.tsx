import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { POWER_HINT_KEYS } from "@/lib/night/powerHint";
import { alarmNeedsOpenPage, openBatterySettings, openExactAlarmSettings } from "@/lib/night/sleepEngine";
import { useNightWarnings } from "@/lib/night/useNightWarnings";
import { AppIcon, type IconName } from "@/ui/appIcon";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { SleepHelpSlot } from "./sleepHelpSlot";
import { useCompactNight } from "./useCompactNight";
import type { SleepScreenState } from "./useSleepScreen";

/** Help, and what may go wrong. */
export function SleepFooter({ sleep }: { sleep: SleepScreenState }) {
  const { asleep, help, helpOffered } = sleep;
  const compact = useCompactNight();
  return (
    <View style={[styles.footer, compact && styles.compact]}>
      <SleepHelpSlot help={help} offered={helpOffered} />
      {!asleep && <BeforeTheNight />}
    </View>
  );
}

function BeforeTheNight() {
  const { t } = useI18n();
  const { exactAlarmsAllowed, powerHint } = useNightWarnings();
  return (
    <>
      {!exactAlarmsAllowed && (
        <Warning onPress={() => void openExactAlarmSettings()}>{t("alarmsAmpRemindersIsOffSoTheAlarm")}</Warning>
      )}
      {powerHint && <Warning onPress={() => void openBatterySettings()}>{t(POWER_HINT_KEYS[powerHint])}</Warning>}
      <Note icon="bell">{t("sleepAlarmCheck")}</Note>
      {alarmNeedsOpenPage && <Note icon="info">{t("sleepKeepPageOpen")}</Note>}
    </>
  );
}

function Warning({ onPress, children }: { onPress: () => void; children: ReactNode }) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <AppIcon color={WARNING} name={{ ios: "exclamationmark.circle", android: "error" }} size={18} />
      <Text numberOfLines={3} style={[styles.text, styles.warning]}>
        {children}
      </Text>
    </Pressable>
  );
}

function Note({ icon, children }: { icon: IconName; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <AppIcon color={NightColor.muted} name={icon} size={16} />
      <Text numberOfLines={2} style={styles.text}>
        {children}
      </Text>
    </View>
  );
}

const WARNING = "#FFB4A8";

const styles = StyleSheet.create({
  footer: { gap: 10, marginTop: 16 },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 8, paddingHorizontal: 12 },
  text: { ...Type.caption, flexShrink: 1, color: NightColor.muted },
  warning: { color: WARNING },
  pressed: { opacity: 0.6 },
  compact: { gap: 6, marginTop: 6 },
});
