import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";
import { canPlaySleepSoundscape } from "@/lib/night/sleepEngine";
import { clampMix, type Mix, mixKey } from "@/lib/sound/mix";
import { playSound, stopSound } from "@/lib/sound/soundPlayer";
import { soundMinutesLeft, soundSelector, useSoundState } from "@/lib/sound/soundState";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Note } from "@/ui/text";
import { Spacing, usePalette } from "@/ui/theme";

const PLAY = { ios: "play.fill", android: "play_arrow" } as const;
const STOP = { ios: "stop.fill", android: "stop" } as const;

const playingNow = soundSelector(
  (sound) => (sound.playing ? { key: sound.key, minutesLeft: soundMinutesLeft(sound) } : null),
  (a, b) => a?.key === b?.key && a?.minutesLeft === b?.minutesLeft,
);

type SoundPlayButtonProps = { mix: Mix; label: string; onPlay?: () => void };

/** Plays and stops one mix, and says how that goes with sleep tracking. */
export function SoundPlayButton({ mix, label, onPlay }: SoundPlayButtonProps) {
  const { t } = useI18n();
  const { onButton } = usePalette();
  const { isRecording } = useApp();
  const [playsOvernight] = useState(canPlaySleepSoundscape);
  const sound = useSoundState(playingNow);
  const playing = sound?.key === mixKey(mix) ? sound : null;
  const disabled = isRecording && !playsOvernight;

  const play = () => {
    void playSound(clampMix(mix), label, { overnight: isRecording });
    onPlay?.();
  };
  const note = () => {
    if (disabled) return t("soundRecordingNote");
    if (playing) return t("soundRemaining", { value0: playing.minutesLeft });
    if (!playsOvernight) return t("soundPreviewNote");
    return t(isRecording ? "soundTrackingNote" : "soundHandoffNote");
  };

  return (
    <View style={styles.column}>
      <Button
        disabled={disabled}
        icon={<AppIcon color={onButton} name={playing ? STOP : PLAY} size={16} />}
        label={t(playing ? "soundStop" : "soundPlay")}
        onPress={playing ? stopSound : play}
        size="compact"
      />
      <Note>{note()}</Note>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: Spacing.two } });
