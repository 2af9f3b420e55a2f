import { Image } from "expo-image";
import Animated from "react-native-reanimated";

import type { LaunchPet } from "@/lib/launch/launchStory";
import { BUDDY_STICKERS } from "@/ui/brand";
import { useBreathe, useLean, useSquish, useSway } from "@/ui/motionKit";
import { Pressable } from "@/ui/pressable";

type LivingPetProps = {
  pet: LaunchPet;
  size: number;
  /** How long it takes to rock to and fro, and to breathe in and out. */
  sway: number;
  breath: number;
  squish: ReturnType<typeof useSquish>["style"];
  label: string;
  onTap(): void;
};

/** A companion that breathes, rocks, leans toward the finger and likes to be touched. */
export function LivingPet({ pet, size, sway, breath, squish, label, onTap }: LivingPetProps) {
  const leaning = useLean();
  const swaying = useSway(sway);
  const breathing = useBreathe(breath);
  return (
    <Animated.View style={leaning}>
      <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onTap}>
        <Animated.View style={squish}>
          <Animated.View style={swaying}>
            <Animated.View style={breathing}>
              <Image
                accessibilityLabel=""
                contentFit="contain"
                source={BUDDY_STICKERS[pet]}
                style={{ width: size, height: size }}
              />
            </Animated.View>
          </Animated.View>
        </Animated.View>
      </Pressable>
    </Animated.View>
  );
}
