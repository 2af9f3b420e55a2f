import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type LaunchGoal, type LaunchPet, planFor } from "@/lib/launch/launchStory";
import { Button } from "@/ui/button";
import { LaunchColor, Reveal, useSquish } from "@/ui/motionKit";
import { useShortWindow } from "@/ui/useShortWindow";

import { LaunchHeading, LaunchSub } from "./launchText";
import { LivingPet } from "./livingPet";

type ChoiceBeatProps = {
  /** Null when the person skipped to the end. */
  goal: LaunchGoal | null;
  pet: LaunchPet;
  onTap(): void;
  onStart(): void;
  onReplay(): void;
};

/** "Replay" comes up where the story is tapped on, and the next tap is often on its way. */
const REPLAY_WAIT_MS = 1_000;

/** The story's end, and the way into the app. */
export function ChoiceBeat({ goal, pet, onTap, onStart, onReplay }: ChoiceBeatProps) {
  const { t } = useI18n();
  const size = useShortWindow() ? 132 : 176;
  const squish = useSquish();
  const [shownAt] = useState(() => Date.now());
  const replay = () => {
    if (Date.now() - shownAt >= REPLAY_WAIT_MS) onReplay();
  };
  const greet = () => {
    squish.jelly();
    onTap();
  };
  return (
    <>
      <LaunchHeading lines={[t("lfxChoiceTitle1"), t("lfxChoiceTitle2")]} />
      <LaunchSub text={t("lfxChoiceSub", { value0: t(planFor(goal).label) })} />
      <View style={styles.stage}>
        <LivingPet
          pet={pet}
          size={size}
          sway={3200}
          breath={5000}
          squish={squish.style}
          label={t("lfxFinalPetA11y")}
          onTap={greet}
        />
      </View>
      <View style={styles.actions}>
        <Reveal delay={450}>
          <Button
            label={t("lfxStart")}
            variant="secondary"
            surface="night"
            fill="transparent"
            ink={LaunchColor.ink}
            onPress={onStart}
          />
        </Reveal>
        <Button
          label={t("lfxReplay")}
          variant="text"
          surface="night"
          ink={LaunchColor.accent}
          onPress={replay}
          style={styles.replay}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  stage: { flexGrow: 1, minHeight: 140, alignItems: "center", justifyContent: "center" },
  actions: { gap: 12 },
  replay: { alignSelf: "center" },
});
