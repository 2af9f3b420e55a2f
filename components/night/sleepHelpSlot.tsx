import { useIsFocused } from "expo-router";
import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { BreathingSheet } from "@/components/home/breathingSheet";
import { useI18n } from "@/i18n/language";
import type { HelpNoise } from "@/lib/night/useHelpNoise";
import { SOUND_IDS, SOUND_LABELS } from "@/lib/sound/mix";
import { stopSound } from "@/lib/sound/soundPlayer";
import { soundSelector, useSoundState } from "@/lib/sound/soundState";

import { HelpNoisePanel, SleepHelpChip, SleepHelpSheet } from "./sleepHelp";

const NOTES = {
  preview: "stxNoiseIdleNote",
  overnight: "stxNoiseNightNote",
  unavailable: "soundRecordingNote",
} as const;

/** Help for who can't fall asleep: `offered` as a chip, then the noise that plays. */
export function SleepHelpSlot({ help, offered }: { help: HelpNoise; offered: boolean }) {
  const { t } = useI18n();
  const [sheet, setSheet] = useState<"help" | "breathing" | null>(null);
  const focused = useIsFocused();
  const close = () => setSheet(null);
  const startsNothing = help.mode === "preview" && !help.nightAllowed;
  return (
    // Keeps its height, so that the layout doesn't shift when the chip shows or hides.
    <View style={styles.slot}>
      {help.playing && (
        <HelpNoiseCountdown
          autoStart={help.autoStart}
          label={help.playingLabel}
          marked={help.mode !== "preview"}
          paused={!focused}
        />
      )}
      {!help.playing && offered && <SleepHelpChip onPress={() => setSheet("help")} />}
      {sheet === "help" && (
        <SleepHelpSheet
          minutes={help.minutes}
          noiseDisabled={help.mode === "unavailable"}
          noiseNote={startsNothing ? help.soundLabel : t(NOTES[help.mode], { value0: help.soundLabel })}
          onBreathe={() => setSheet("breathing")}
          onClose={close}
          onMinutes={(minutes) => help.choose({ minutes })}
          onNoise={() => {
            close();
            help.play();
          }}
          onSound={(id) => help.choose({ id })}
          soundId={help.soundId}
          sounds={SOUND_IDS.map((id) => ({ id, label: t(SOUND_LABELS[id]) }))}
        />
      )}
      {sheet === "breathing" && (
        <BreathingSheet countsForPlan={false} minutes={1} onClose={close} title={t("stxBreatheTitle")} />
      )}
    </View>
  );
}

const secondsLeft = soundSelector(({ totalMs, elapsedMs }) => Math.max(0, Math.ceil((totalMs - elapsedMs) / 1_000)));

type HelpNoiseCountdownProps = { label: string; autoStart: boolean; marked: boolean; paused: boolean };

function HelpNoiseCountdown({ paused, ...noise }: HelpNoiseCountdownProps) {
  const seconds = useSoundState(secondsLeft, { paused });
  return <HelpNoisePanel {...noise} onStop={stopSound} remainingMs={seconds * 1_000} />;
}

const styles = StyleSheet.create({ slot: { minHeight: 44 } });
