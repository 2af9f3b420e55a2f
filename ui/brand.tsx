import { Image, type ImageSource } from "expo-image";
import { useFocusEffect } from "expo-router";
import { createContext, useCallback, useContext, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { cancelAnimation, Easing, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { endless, inTurn, timing } from "./animate";
import { IMAGE_ROLE } from "./spoken";
import { usePalette } from "./theme";
import { useAppActive } from "./useInFront";

type BuddyId = "rudu" | "radad";

/** The companion that poses and mascots show; the root of the app provides it. */
export const ChosenBuddy = createContext<BuddyId | null>(null);

/** An image of the app's own, or one with an address. */
type Picture = number | ImageSource;

export const ZEVIVU_LOGO: Picture = require("@/assets/brand/zevivu-logo.png");
export const ZEVIVU_LOGO_RATIO = 2000 / 667;

const BUDDY_SOURCES: Record<BuddyId, Picture> = {
  rudu: require("@/assets/cast/rudu-sticker.png"),
  radad: require("@/assets/cast/radad-sticker.png"),
};
export const BUDDY_STICKERS = BUDDY_SOURCES;

type Pose = { source: Picture; aspect: number };

const radadReady: Pose = { source: require("@/assets/challenge/radad-ready.png"), aspect: 604 / 567 };

const POSES = {
  sleeping: {
    rudu: { source: require("@/assets/home/rudu-sleeping.png"), aspect: 62 / 55 },
    radad: { source: require("@/assets/home/radad-sleeping.png"), aspect: 103 / 91 },
  },
  ready: {
    rudu: { source: require("@/assets/challenge/rudu-ready.png"), aspect: 335 / 283 },
    radad: radadReady,
  },
  report: {
    rudu: { source: require("@/assets/announcements/rudu-report.png"), aspect: 584 / 561 },
    radad: { source: require("@/assets/announcements/radad-report.png"), aspect: 581 / 565 },
  },
  trophy: {
    rudu: { source: require("@/assets/leaderboard/rudu-trophy.png"), aspect: 136 / 121 },
    radad: radadReady,
  },
} satisfies Record<string, Record<BuddyId, Pose>>;

export type PoseName = keyof typeof POSES;
export type BuddyPose = Pose & { id: BuddyId };

/** Whoever isn't Radad is Rudu, also while no companion is chosen. */
const companion = (id: string | null | undefined): BuddyId => (id === "radad" ? "radad" : "rudu");

export function buddyArt(id: string | null | undefined): Picture {
  return BUDDY_SOURCES[companion(id)];
}

export function buddyPose(pose: PoseName, buddyId: string | null | undefined): BuddyPose {
  const id = companion(buddyId);
  return { id, ...POSES[pose][id] };
}

/** The chosen companion in a pose; size the picture by its `aspect`, width over height. */
export function useBuddyPose(pose: PoseName): BuddyPose {
  const id = companion(useContext(ChosenBuddy));
  return useMemo(() => buddyPose(pose, id), [pose, id]);
}

export function Logo({ height = 24, color }: { height?: number; color?: string }) {
  return (
    <Image
      accessible
      accessibilityLabel="Zevivu"
      accessibilityRole={IMAGE_ROLE}
      contentFit="contain"
      source={ZEVIVU_LOGO}
      style={{ height, width: height * ZEVIVU_LOGO_RATIO }}
      tintColor={color}
    />
  );
}

export function Wordmark({ light = false, size = 28 }: { light?: boolean; size?: number }) {
  const { brand } = usePalette();
  return <Logo height={Math.round(size * 1.25)} color={light ? "#fff" : brand} />;
}

type BuddyImageProps = {
  /** An id without a picture leaves the square empty: pass "rudu" where nobody may be chosen. */
  id: string | null | undefined;
  size?: number;
  sticker?: boolean;
  onLoadEnd?: () => void;
};

export function BuddyImage({ id, size = 86, sticker = false, onLoadEnd }: BuddyImageProps) {
  const pictures = sticker ? BUDDY_STICKERS : BUDDY_SOURCES;
  return (
    <Image
      accessibilityLabel=""
      cachePolicy="memory-disk"
      contentFit="contain"
      onLoadEnd={onLoadEnd}
      source={id === "rudu" || id === "radad" ? pictures[id] : undefined}
      style={{ width: size, height: size }}
    />
  );
}

type MascotProps = { size?: number; breathe?: boolean; source?: Picture; /** Height over width. */ ratio?: number };

const BREATH = 3200;

/** The companion, breathing slowly while its screen is in front. */
export function Mascot({ size = 220, breathe = false, source, ratio = 0.82 }: MascotProps) {
  const buddyId = useContext(ChosenBuddy);
  const active = useAppActive();
  const { text } = usePalette();
  const breath = useSharedValue(0);

  useFocusEffect(
    useCallback(() => {
      const half = (to: number) => timing(to, BREATH, Easing.inOut(Easing.sin));
      // Starts from wherever it was stopped, and breathes in full from then on.
      breath.set(breathe && active ? inTurn(half(1), endless(inTurn(half(0), half(1)))) : 0);
      return () => cancelAnimation(breath);
    }, [breath, breathe, active]),
  );

  const body = useAnimatedStyle(() => {
    const p = breath.get();
    return { transform: [{ translateY: -10 * p }, { scaleX: 1 + 0.03 * p }, { scaleY: 1 + 0.075 * p }] };
  });
  const shadow = useAnimatedStyle(() => {
    const p = breath.get();
    return { opacity: 0.18 - 0.1 * p, transform: [{ scaleX: 1 - 0.18 * p }] };
  });

  return (
    <View style={styles.mascot}>
      <Animated.View style={[{ width: size, height: size * ratio }, body]}>
        <Image
          accessibilityLabel=""
          contentFit="contain"
          source={source ?? buddyArt(buddyId)}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      {breathe && <Animated.View style={[styles.shadow, { width: size * 0.42, backgroundColor: text }, shadow]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  mascot: { alignItems: "center" },
  shadow: { height: 10, marginTop: 4, borderRadius: 999 },
});
