import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useI18n } from "@/i18n/language";
import {
  clampMix,
  editMix,
  mixLayer,
  totalMinutes,
  soundChoices,
  SOUND_LABELS,
  PHASE_MINUTES,
  type Mix,
  type MixPatch,
  type SoundId,
} from "@/lib/sound/mix";
import { followMix } from "@/lib/sound/soundPlayer";
import { SoundPlayButton } from "@/components/recipes/soundPlayButton";
import { Chip, ChipRow } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { RowGroup, SwitchRow } from "@/ui/listRow";
import { StepperPill } from "@/ui/stepperPill";
import { Paragraph, Subheading } from "@/ui/text";
import { Type } from "@/ui/type";
import { IconNote } from "./iconNote";
import { ActionRow } from "./actionRow";
import { VolumeTrack } from "./volumeTrack";

const DROP = { ios: "drop", android: "water_drop" } as const;
const LENGTH_STEP = 5;
const [SHORTEST, LONGEST] = PHASE_MINUTES;

type SoundSettingsProps = {
  mix: Mix;
  autoSleep: boolean;
  onMix: (mix: Mix) => void;
  onAutoSleep: (on: boolean) => void;
};

export function SoundSettings({ mix: given, autoSleep, onMix, onAutoSleep }: SoundSettingsProps) {
  const { t } = useI18n();
  const [expanded, setExpanded] = useState(false);
  const mix = clampMix(given);
  const layer = mixLayer(mix);
  const minutes = totalMinutes(mix);
  const edit = (patch: MixPatch) => {
    const edited = editMix(mix, patch);
    followMix(mix, edited);
    onMix(edited);
  };
  const lengthen = (delta: number) => edit({ minutes: minutes + delta });
  const choose = (id: SoundId) => {
    edit({ id });
    setExpanded(false);
  };
  return (
    <View style={styles.panel}>
      <Subheading>{t("soundChoose")}</Subheading>
      <ActionRow
        accessibilityState={{ expanded }}
        icon={DROP}
        label={t(SOUND_LABELS[layer.id])}
        mark={expanded ? "⌃" : "›"}
        onPress={() => setExpanded(!expanded)}
      />
      {expanded && (
        <ChipRow>
          {soundChoices().map(({ id }) => (
            <Chip
              key={id}
              accessibilityLabel={t(SOUND_LABELS[id])}
              label={t(SOUND_LABELS[id])}
              onPress={() => choose(id)}
              selected={id === layer.id}
            />
          ))}
        </ChipRow>
      )}
      <Subheading>{t("soundPlayLength")}</Subheading>
      <ThemeGlass padding={8} radius={18} style={styles.length}>
        <StepperPill
          delta={-LENGTH_STEP}
          disabled={minutes <= SHORTEST}
          height={40}
          label={t("soundShorter")}
          onStep={lengthen}
        />
        <Paragraph live style={Type.heading}>
          {t("reportMinutes", { value0: minutes })}
        </Paragraph>
        <StepperPill
          delta={LENGTH_STEP}
          disabled={minutes >= LONGEST}
          height={40}
          label={t("soundLonger")}
          onStep={lengthen}
        />
      </ThemeGlass>
      <ThemeGlass radius={18}>
        <SoundPlayButton label={t("planItemSound")} mix={mix} />
      </ThemeGlass>
      <Subheading>{t("soundVolumeLabel")}</Subheading>
      <VolumeTrack onChange={(volume) => edit({ volume })} volume={layer.volume} />
      <RowGroup>
        <SwitchRow label={t("soundFadeOut")} onChange={(fadeOut) => edit({ fadeOut })} value={mix.fadeOut} />
        <SwitchRow label={t("planAutoSleepShort")} onChange={onAutoSleep} value={autoSleep} />
      </RowGroup>
      <IconNote icon="info" text={t("soundAutoNote")} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 12 },
  length: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
});
