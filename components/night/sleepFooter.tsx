import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { POWER_HINT_KEYS } from "@/lib/night/powerHint";
import { alarmNeedsOpenPage, openBatterySettings, openExactAlarmSettings } from "@/lib/night/sleepEngine";
import { useNightWarnings } from "@/lib/night/useNightWarnings";
import type { SleepScreenState } from "@/lib/night/useSleepScreen";
import { AppIcon, type IconName } from "@/ui/appIcon";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { SleepEndButton, SleepStartButton } from "./sleepButtons";
import { SleepHelpSlot } from "./sleepHelpSlot";

/** Help, what may go wrong or did, and the one thing to do next. */
export function SleepFooter({ sleep }: { sleep: SleepScreenState }) {
  const { t } = useI18n();
  const { asleep, error, help, helpOffered } = sleep;
  return (
    <View style={styles.footer}>
      <SleepHelpSlot help={help} offered={helpOffered} />
      {!asleep && <BeforeTheNight />}
      {error && (
        <Text accessibilityLiveRegion="assertive" accessibilityRole="alert" style={styles.error}>
          {t(error)}
        </Text>
      )}
      <View style={styles.action}>
        {asleep ? <EndAction sleep={sleep} /> : <StartAction sleep={sleep} />}
      </View>
    </View>
  );
}

function StartAction({ sleep }: { sleep: SleepScreenState }) {
  const { t } = useI18n();
  const { phase, busy, savePending, help, press, begun } = sleep;
  const label = help.autoStart ? "stxStartNow" : "startSleep";
  return (
    <SleepStartButton
      disabled={busy}
      label={t(savePending ? "tryAgain" : label)}
      onDone={begun}
      onPress={press}
      phase={phase}
      startedLabel={t("slxStarted")}
      startingLabel={t("slxStarting")}
    />
  );
}

function EndAction({ sleep }: { sleep: SleepScreenState }) {
  const { t } = useI18n();
  const { busy, settling, end } = sleep;
  return (
    <SleepEndButton
      disabled={busy || settling}
      label={t(settling ? "sleepEndAvailableSoon" : "endSleep")}
      onPress={end}
      saving={busy}
      savingLabel={t("slxEnding")}
    />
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
    <Pressable accessibilityRole="button" onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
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
  error: { ...Type.body, color: "#FF8FA3", textAlign: "center" },
  action: { minHeight: 100, justifyContent: "center" },
});
