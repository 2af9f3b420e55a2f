import { type ReactNode, useEffect } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import Animated, { cancelAnimation, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { after, endless, inTurn, timing } from "./animate";
import { BuddyImage } from "./brand";
import { spokenAs } from "./spoken";
import { type Palette, usePalette, useThemeStyles } from "./theme";
import { Type } from "./type";
import { useMayLoop } from "./useInFront";

type BuddyDiscProps = { id: string; size?: number; color?: string };

/** The companion who speaks. */
export function BuddyDisc({ id, size = 40, color }: BuddyDiscProps) {
  const styles = useThemeStyles(createStyles);
  const { card } = usePalette();
  // An even size is centred on whole pixels.
  const picture = 2 * Math.round(size * 0.44);
  const face = { width: size, height: size, borderRadius: size / 2, backgroundColor: color ?? card };
  return (
    <View aria-hidden style={[styles.disc, face]}>
      <BuddyImage id={id} size={picture} />
    </View>
  );
}

type BuddyBubbleProps = {
  /** Null leaves the picture's place empty, for a message that goes on from the one before. */
  buddyId: string | null;
  text?: string;
  /** Read out when it appears. */
  live?: boolean;
  discSize?: number;
  /** The colour of the bubble and the disc, where they stand on a card. */
  fill?: string;
  children?: ReactNode;
};

export function BuddyBubble({ buddyId, text, live, discSize = 40, fill, children }: BuddyBubbleProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.theirs}>
      {buddyId ? <BuddyDisc color={fill} id={buddyId} size={discSize} /> : <View style={{ width: discSize }} />}
      <View style={[styles.bubble, styles.theirBubble, fill !== undefined && { backgroundColor: fill }]}>
        {text ? (
          <Text accessibilityLiveRegion={live ? "polite" : undefined} style={styles.theirText}>
            {text}
          </Text>
        ) : null}
        {children}
      </View>
    </View>
  );
}

export function MyBubble({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={[styles.bubble, styles.mine, style]}>
      <Text style={styles.myText}>{text}</Text>
    </View>
  );
}

/** Stands in a `BuddyBubble` while the answer is on its way. */
export function TypingDots({ label }: { label: string }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View {...spokenAs(label)} style={styles.dots}>
      {[0, 1, 2].map((place) => (
        <Dot key={place} delay={place * 140} />
      ))}
    </View>
  );
}

function Dot({ delay }: { delay: number }) {
  const styles = useThemeStyles(createStyles);
  const moving = useMayLoop();
  const rise = useSharedValue(0);
  useEffect(() => {
    rise.set(moving ? after(delay, endless(inTurn(timing(-4, 260), timing(0, 260)))) : 0);
    return () => cancelAnimation(rise);
  }, [rise, moving, delay]);
  const hop = useAnimatedStyle(() => ({ transform: [{ translateY: rise.get() }] }));
  return <Animated.View style={[styles.dot, hop]} />;
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    disc: { alignItems: "center", justifyContent: "center", overflow: "hidden" },
    bubble: { paddingHorizontal: 14, paddingVertical: 10, borderRadius: 18 },
    theirs: { flexDirection: "row", alignItems: "flex-start", alignSelf: "flex-start", gap: 8, maxWidth: "90%" },
    theirBubble: { flexShrink: 1, gap: 8, borderTopLeftRadius: 4, backgroundColor: palette.card },
    theirText: { ...Type.body, color: palette.text },
    mine: { alignSelf: "flex-end", maxWidth: "80%", borderBottomRightRadius: 4, backgroundColor: palette.button },
    myText: { ...Type.bodyStrong, color: palette.onButton },
    dots: { flexDirection: "row", alignItems: "center", gap: 5, height: Type.body.lineHeight },
    dot: { width: 7, height: 7, borderRadius: 3.5, backgroundColor: palette.textMuted },
  });
