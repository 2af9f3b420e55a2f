import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { signed } from "@/lib/numbers/signed";
import { useSoundEffect } from "@/lib/recipes/useSoundEffect";
import { clampMix, describeMix, type Mix, totalMinutes } from "@/lib/sound/mix";
import { SOUND_EFFECT_NIGHTS } from "@/lib/sound/soundLog";
import { ThemeGlass } from "@/ui/glass";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { Spacing } from "@/ui/theme";

import { SoundPlayButton } from "./soundPlayButton";

/** What a routine plays, and how the user has slept with it. */
export function RecipeSound({ mix, label }: { mix: Mix; label: string }) {
  const { t } = useI18n();
  const { effect, recordEvening } = useSoundEffect(mix);
  const { nights, delta } = effect;
  const missing = Math.max(0, SOUND_EFFECT_NIGHTS - nights);
  return (
    <ThemeGlass style={styles.card}>
      <Subheading>{t("soundTitle")}</Subheading>
      <MixLines mix={mix} />
      <SoundPlayButton label={label} mix={mix} onPlay={recordEvening} />
      <Note>
        {delta === null
          ? t("soundEffectPending", { value0: missing, count: missing })
          : t("soundEffect", { value0: nights, value1: signed(delta), count: Math.abs(delta) })}
      </Note>
    </ThemeGlass>
  );
}

export function MixLines({ mix }: { mix: Mix }) {
  const { t } = useI18n();
  const played = clampMix(mix);
  return (
    <>
      <Paragraph>{describeMix(played, t)}</Paragraph>
      <Note>{t(played.fadeOut ? "soundSummaryFade" : "soundSummary", { value0: totalMinutes(played) })}</Note>
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: Spacing.two } });
