import { StyleSheet, Text } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { MaxAppWidth } from "@/ui/theme";
import { Type } from "@/ui/type";

import { SleepEndButton, SleepStartButton } from "./sleepButtons";
import type { SleepScreenState } from "./useSleepScreen";

/** Starts the night or ends it, and says why it couldn't. */
export function SleepAction({ sleep }: { sleep: SleepScreenState }) {
  const { t } = useI18n();
  const trouble = troubleOf(sleep);
  return (
    <>
      {trouble && (
        <Text accessibilityLiveRegion="assertive" accessibilityRole="alert" style={styles.error}>
          {t(trouble)}
        </Text>
      )}
      {sleep.asleep ? <EndAction sleep={sleep} /> : <StartAction sleep={sleep} />}
    </>
  );
}

function troubleOf({ error, session }: SleepScreenState): TranslationKey | null {
  if (error) return error;
  if (session?.paused) return "sleepPaused";
  if (session?.microphoneAway) return "sleepMicrophoneAway";
  return session?.alarmUnsure ? "sleepAlarmUnsure" : null;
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

const styles = StyleSheet.create({
  error: {
    ...Type.body,
    maxWidth: MaxAppWidth,
    alignSelf: "center",
    paddingTop: 10,
    paddingHorizontal: 20,
    color: "#FF8FA3",
    textAlign: "center",
  },
});
