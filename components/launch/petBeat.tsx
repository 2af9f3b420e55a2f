import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { LaunchPet } from "@/lib/launch/launchStory";
import { Reveal, useLaunchMotion, useSquish } from "@/ui/motionKit";
import { useShortWindow } from "@/ui/useShortWindow";

import { DormCard } from "./dormCard";
import { GoodNightMeter } from "./goodNightMeter";
import { Hearts, useHearts } from "./hearts";
import { LaunchHeading, LaunchSub } from "./launchText";
import { LevelBurst } from "./levelBurst";
import { LivingPet } from "./livingPet";
import { PetChips } from "./petChips";
import { useLove } from "./useLove";

type PetBeatProps = {
  pet: LaunchPet;
  onPet(pet: LaunchPet): void;
  onTap(): void;
  onLevelUp(): void;
};

/** The companion that grows with good nights: pat it, and it grows a little faster. */
export function PetBeat({ pet, onPet, onTap, onLevelUp }: PetBeatProps) {
  const { t } = useI18n();
  const { reduce } = useLaunchMotion();
  const short = useShortWindow();
  const side = short ? 132 : 170;
  const squish = useSquish();
  const hearts = useHearts();
  const [levelled, setLevelled] = useState(false);
  const love = useLove(() => {
    setLevelled(true);
    squish.hop();
    onLevelUp();
  });

  const pat = () => {
    squish.jelly();
    onTap();
    hearts.add();
    love.pat();
  };
  return (
    <>
      <LaunchHeading lines={[t("lfxPetTitle1"), t("lfxPetTitle2")]} />
      <LaunchSub text={t("lfxPetSub")} />
      <PetChips pet={pet} onPet={onPet} />
      <View style={[styles.stage, { height: side + 20 }]}>
        <LivingPet
          pet={pet}
          size={side}
          sway={3600}
          breath={4500}
          squish={squish.style}
          label={t("lfxPetA11y")}
          onTap={pat}
        />
        {!reduce && <Hearts hearts={hearts.shown} />}
        {levelled && !reduce && <LevelBurst />}
      </View>
      <GoodNightMeter love={love.level} levelled={levelled} />
      <Reveal delay={900}>
        <DormCard height={short ? 112 : 150} />
      </Reveal>
    </>
  );
}

const styles = StyleSheet.create({ stage: { alignItems: "center", justifyContent: "center" } });
