import { Text, View } from "react-native";

import { SoundPlayButton } from "@/components/recipes/soundPlayButton";
import { useI18n } from "@/i18n/language";
import { PLAN_STEP_MIN } from "@/lib/plan/bedtimePlan";
import {
  clampMix,
  DEFAULT_MIX,
  editMix,
  type Mix,
  mixLayer,
  type MixPatch,
  PHASE_MINUTES,
  SOUND_LABELS,
  soundChoices,
  totalMinutes,
  VOLUME_STEP,
} from "@/lib/sound/mix";
import { followMix } from "@/lib/sound/soundPlayer";
import { Toggle } from "@/ui/listRow";
import { ProgressBar } from "@/ui/progressBar";
import { StepperPill } from "@/ui/stepperPill";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { useThemeStyles } from "@/ui/theme";

import { Choices } from "./choices";
import { EditorCard } from "./editorCard";
import { createRowStyles } from "./editorLook";
import { Mini } from "./mini";

const [SHORTEST, LONGEST] = PHASE_MINUTES;
const FULL_VOLUME = 100;

type SoundEditorProps = {
  mix: Mix | null;
  /** Names what plays. */
  label: string;
  onChange: (mix: Mix | null) => void;
};

export function SoundEditor({ mix, label, onChange }: SoundEditorProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createRowStyles);
  const change = (edited: Mix | null) => {
    if (mix) followMix(mix, edited);
    onChange(edited);
  };
  return (
    <EditorCard>
      <View style={styles.row}>
        <Subheading style={styles.fill}>{t("soundTitle")}</Subheading>
        <Toggle
          label={t("soundTitle")}
          onChange={(on) => change(on ? clampMix(DEFAULT_MIX) : null)}
          value={mix !== null}
        />
      </View>
      <Note>{t("recipeSoundIntro")}</Note>
      {mix && <MixControls label={label} mix={clampMix(mix)} onChange={change} />}
    </EditorCard>
  );
}

function MixControls({ mix, label, onChange }: SoundEditorProps & { mix: Mix }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createRowStyles);
  const { id, volume } = mixLayer(mix);
  const minutes = totalMinutes(mix);
  const edit = (patch: MixPatch) => onChange(editMix(mix, patch));
  const lengthen = (delta: number) => edit({ minutes: minutes + delta });
  const volumeKey = (sign: string, to: number) => (
    <Mini
      disabled={to < VOLUME_STEP || to > FULL_VOLUME}
      label={`${t("soundVolumeLabel")} ${sign}${VOLUME_STEP}`}
      onPress={() => edit({ volume: to })}
      sign={sign}
    />
  );
  return (
    <>
      <View style={[styles.row, styles.box]}>
        <Text style={[styles.label, styles.fill]}>{t("soundLength", { value0: minutes })}</Text>
        <StepperPill
          delta={-PLAN_STEP_MIN}
          disabled={minutes <= SHORTEST}
          label={t("soundShorter")}
          onStep={lengthen}
        />
        <StepperPill delta={PLAN_STEP_MIN} disabled={minutes >= LONGEST} label={t("soundLonger")} onStep={lengthen} />
      </View>
      <View style={styles.row}>
        <View style={styles.fill}>
          <Text style={styles.label}>{t(SOUND_LABELS[id])}</Text>
          <ProgressBar progress={volume / FULL_VOLUME} />
        </View>
        {volumeKey("−", volume - VOLUME_STEP)}
        <Text style={styles.value}>{volume}%</Text>
        {volumeKey("+", volume + VOLUME_STEP)}
      </View>
      <Choices
        chosen={[id]}
        onPick={(sound) => edit({ id: sound })}
        options={soundChoices().map((sound) => ({ id: sound.id, label: t(SOUND_LABELS[sound.id]) }))}
      />
      <View style={styles.row}>
        <Paragraph style={styles.fill}>{t("soundFadeOut")}</Paragraph>
        <Toggle label={t("soundFadeOut")} onChange={(fadeOut) => edit({ fadeOut })} value={mix.fadeOut} />
      </View>
      <SoundPlayButton label={label} mix={mix} />
    </>
  );
}
