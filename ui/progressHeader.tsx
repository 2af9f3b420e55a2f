import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import Animated, {
  type DerivedValue,
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
} from "react-native-reanimated";

import { after, easeOutCubic, timing, useFollowing } from "./animate";
import { CheckGlyph } from "./checkGlyph";
import { completionRatio, tintAt } from "./motionMath";
import { ProgressRing } from "./progressRing";
import { placesFor, RollingNumber } from "./rollingNumber";
import { type ProgressLook, revozTone, useRevozTone } from "./tones";
import { Type, TypeSize } from "./type";

export type { ProgressLook };

export const PROGRESS_LOOK: Record<"light" | "dark", ProgressLook> = {
  light: revozTone("light").progress,
  dark: revozTone("dark").progress,
};

/** How much of a whole is done, from 0 to 1; it glides to each new state. */
export function useCompletionProgress(done: number, total: number): SharedValue<number> {
  return useFollowing(completionRatio(done, total), (ratio) => timing(ratio, 650, easeOutCubic));
}

type Count = {
  done: number;
  total: number;
  look?: ProgressLook;
  /** The count as a screen reader says it. */
  label: string;
};

function useTint(progress: DerivedValue<number>, { tint }: ProgressLook, done: number, total: number) {
  const moving = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), [0, 0.5, 1], [...tint]),
  }));
  return [{ backgroundColor: tintAt(tint, completionRatio(done, total)) }, moving];
}

type ProgressHeaderProps = Count & {
  kicker: string;
  caption?: string;
  style?: StyleProp<ViewStyle>;
  trailing?: ReactNode;
  children?: ReactNode;
};

/** A panel that says how much of a list is done: a ring, a rolling count, and a check once all of it is. */
export function ProgressHeader(props: ProgressHeaderProps) {
  const { done, total, kicker, caption, label, style, trailing, children } = props;
  const day = useRevozTone("day").progress;
  const look = props.look ?? day;
  const progress = useCompletionProgress(done, total);
  const count = useDerivedValue(() => progress.get() * total);
  const complete = total > 0 && done >= total;
  // The check waits until the ring has nearly closed, and always goes quickly.
  const check = useFollowing(
    complete ? 1 : 0,
    (target) => (target === 1 ? after(420, timing(1, 420)) : timing(0, 160)),
    (target) => (target === 1 ? 1 : timing(0, 160)),
  );
  const [restingTint, movingTint] = useTint(progress, look, done, total);

  return (
    <Animated.View style={[styles.panel, restingTint, style, movingTint]}>
      <View style={styles.ring}>
        <ProgressRing progress={progress} size={64} thickness={8} color={look.ring} track={look.track} />
        <CheckGlyph size={34} color={look.ring} progress={check} />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.kicker, { color: look.muted }]}>
          {kicker}
        </Text>
        <View style={styles.count}>
          <RollingNumber
            value={count}
            places={placesFor(total)}
            fontSize={34}
            style={[styles.done, { color: look.ink }]}
            label={label}
          />
          <Text aria-hidden style={[styles.total, { color: look.muted }]}>
            / {total}
          </Text>
        </View>
        {caption ? (
          <Text numberOfLines={2} style={[Type.micro, { color: look.muted }]}>
            {caption}
          </Text>
        ) : null}
        {children}
      </View>
      {trailing}
    </Animated.View>
  );
}

/** The same count as a small pill. */
export function ProgressBadge({ done, total, look, label }: Count) {
  const night = useRevozTone("night").progress;
  const shown = look ?? night;
  const progress = useCompletionProgress(done, total);
  const count = useDerivedValue(() => progress.get() * total);
  return (
    <Animated.View style={[styles.badge, useTint(progress, shown, done, total)]}>
      <ProgressRing progress={progress} size={18} thickness={3} color={shown.ring} track={shown.track} />
      <View style={styles.badgeCount}>
        <RollingNumber
          value={count}
          places={placesFor(total)}
          fontSize={TypeSize.caption}
          style={[Type.captionStrong, { color: shown.ink }]}
          label={label}
        />
        <Text aria-hidden style={[Type.captionStrong, styles.tabular, { color: shown.muted }]}>
          /{total}
        </Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: {
    flexDirection: "row",
    alignItems: "center",
    gap: 16,
    borderRadius: 20,
    paddingHorizontal: 16,
    paddingVertical: 14,
  },
  ring: { width: 64, height: 64, alignItems: "center", justifyContent: "center" },
  words: { flex: 1, minWidth: 0, gap: 2 },
  kicker: { ...Type.microStrong, letterSpacing: 0.6 },
  count: { flexDirection: "row", alignItems: "flex-end", gap: 4 },
  done: { ...Type.figure, letterSpacing: -0.5 },
  total: { ...Type.subheading, fontVariant: ["tabular-nums"], paddingBottom: 6 },
  tabular: { fontVariant: ["tabular-nums"] },
  badge: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    borderRadius: 999,
    paddingLeft: 6,
    paddingRight: 10,
    paddingVertical: 4,
  },
  badgeCount: { flexDirection: "row", alignItems: "center" },
});
