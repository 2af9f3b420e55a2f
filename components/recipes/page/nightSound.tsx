import { useI18n } from "@/i18n/language";
import { useSoundEffect } from "@/lib/recipes/useSoundEffect";
import type { Mix } from "@/lib/sound/mix";

import { MixLines } from "../recipeSound";
import { SoundPlayButton } from "../soundPlayButton";
import { NightSection } from "./nightSection";

export function NightSound({ mix, label }: { mix: Mix; label: string }) {
  const { t } = useI18n();
  const { recordEvening } = useSoundEffect(mix);
  return (
    <NightSection title={`🌧️ ${t("soundTitle")}`}>
      <MixLines mix={mix} />
      <SoundPlayButton label={label} mix={mix} onPlay={recordEvening} />
    </NightSection>
  );
}
