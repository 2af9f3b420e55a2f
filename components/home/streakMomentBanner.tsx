import { useEffect, useEffectEvent } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { Easing, interpolate, useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useI18n } from "@/i18n/language";
import type { StreakMoment } from "@/lib/home/moments";
import { after, easeOutCubic, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";
import { AppIcon } from "@/ui/appIcon";
import { Burst } from "@/ui/burst";
import { DayColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

const HOLD_MS = 3_200;
const DONE_MS = 3_800;
const SPARKS = [RevozGold.gold, "#FF9E7A", "#FFFFFF"] as const;

/** Drops in over home for a few seconds, and takes no touches. */
export function StreakMomentBanner({ moment, onDone }: { moment: StreakMoment; onDone(): void }) {
  const { t, formatNumber } = useI18n();
  const { top } = useSafeAreaInsets();
  const { pill, disc, flight } = useBannerMotion(onDone);
  const title = t(moment.kind === "best" ? "mmxStreakBest" : "mmxStreakMilestone", {
    value0: formatNumber(moment.nights),
  });
  return (
    <View style={[styles.layer, { top: top + 8 }]}>
      <Animated.View accessibilityLabel={title} accessibilityLiveRegion="polite" accessible style={[styles.pill, pill]}>
        <View>
          <Burst colors={SPARKS} count={14} progress={flight} reach={70} />
          <Animated.View style={[styles.disc, disc]}>
            <AppIcon name="streak" selected size={24} surface="day" />
          </Animated.View>
        </View>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      </Animated.View>
    </View>
  );
}

function useBannerMotion(onDone: () => void) {
  const reduced = useReducedMotion();
  const entrance = useSharedValue(0);
  const flight = useSharedValue(0);
  const pop = useSharedValue(1);
  const done = useEffectEvent(onDone);

  useEffect(() => {
    if (reduced) entrance.set(inTurn(timing(1, 200), after(HOLD_MS, timing(0, 240))));
    else {
      const leave = after(HOLD_MS, timing(0, 280, Easing.in(Easing.cubic)));
      entrance.set(inTurn(spring(1, { damping: 13, stiffness: 160 }), leave));
      flight.set(after(180, timing(1, 1_000, easeOutCubic)));
      pop.set(after(160, inTurn(timing(1.35, 160), spring(1, { damping: 6, stiffness: 220 }))));
    }
    const timer = setTimeout(() => done(), DONE_MS);
    return () => clearTimeout(timer);
  }, [reduced, entrance, flight, pop]);

  const pill = useAnimatedStyle(() => {
    const arrived = reduced ? 1 : entrance.get();
    return {
      opacity: interpolate(entrance.get(), [0, 0.4], [0, 1], "clamp"),
      transform: [{ translateY: -60 * (1 - arrived) }, { scale: 0.9 + 0.1 * arrived }],
    };
  });
  const disc = useAnimatedStyle(() => ({ transform: [{ scale: pop.get() }] }));
  return { pill, disc, flight };
}

const styles = StyleSheet.create({
  layer: { position: "absolute", left: 16, right: 16, alignItems: "center", pointerEvents: "none" },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    maxWidth: 340,
    padding: 8,
    paddingRight: 18,
    borderRadius: 28,
    borderWidth: 1,
    borderColor: RevozGold.lineLight,
    backgroundColor: DayColor.card,
    boxShadow: "0 6px 18px rgba(34,25,53,0.18)",
  },
  disc: {
    alignItems: "center",
    justifyContent: "center",
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: RevozGold.cream,
  },
  title: { ...Type.bodyStrong, flexShrink: 1, color: DayColor.ink },
});
