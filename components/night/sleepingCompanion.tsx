import { useI18n } from "@/i18n/language";
import { useIpBoxes } from "@/lib/companion/useIpBoxes";
import { buddyName, useRevozAddress } from "@/lib/companion/voice";
import { useApp } from "@/lib/night/app";
import { buddyPose } from "@/ui/brand";

import { BreathingScene } from "./breathingScene";
import { CompanionTile } from "./companionTile";

/** The user's companion in the breathing scene, with its own words. */
export function SleepingCompanion({ asleep }: { asleep: boolean }) {
  const { t } = useI18n();
  const { buddyId } = useApp();
  const { companion } = useIpBoxes();
  const voice = useRevozAddress();
  const { source, aspect } = buddyPose("sleeping", buddyId);
  return (
    <BreathingScene
      art={{ source, ratio: 1 / aspect }}
      artHint={t("stxDuoHint")}
      artLabel={t("skySleeperLabel", { value0: buddyName(buddyId) })}
      companion={companion && <CompanionTile {...companion} />}
      cue={[t("slxBreatheIn"), t("slxBreatheOut")]}
      encourage={(turn) => voice.say({ kind: "encourage", turn, asleep })}
      night={asleep}
    />
  );
}
