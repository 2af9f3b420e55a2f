import { useIsFocused } from "expo-router";
import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { cancelAnimation, Easing, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { FEELINGS } from "@/lib/recipes/feelings";
import { reviewText } from "@/lib/recipes/wording";
import type { RecipeComment } from "@/lib/social/types";
import { timing, useReducedMotion } from "@/ui/animate";
import { Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";
import { useCycle } from "@/ui/useCycle";
import { useMayLoop } from "@/ui/useInFront";

const AREA = 150;
const EVERY_MS = 2000;
const RISE_MS = 5200;
const PULSE_MS = 700;
/** As many bubbles show at once as there are lanes. */
const LANES = [0, 22, 8];
const LIVE_GREEN = "#2E9E6B";

type LiveCommentsProps = { comments: readonly RecipeComment[] };

export function LiveComments({ comments }: LiveCommentsProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const reduced = useReducedMotion();
  if (comments.length === 0) return null;
  return (
    <View style={styles.column}>
      <View style={styles.header}>
        <Pulse />
        <Note numberOfLines={1}>{t("slpxLiveComments")}</Note>
      </View>
      {reduced ? (
        comments.slice(0, 2).map((comment) => <Bubble key={comment.id} comment={comment} />)
      ) : (
        <Stream key={comments.length} comments={comments} />
      )}
    </View>
  );
}

function Pulse() {
  const styles = useThemeStyles(createStyles);
  const beat = useCycle(PULSE_MS);
  const fading = useAnimatedStyle(() => ({ opacity: 1 - 0.65 * beat.get() }));
  return <Animated.View style={[styles.dot, fading]} />;
}

function Stream({ comments }: LiveCommentsProps) {
  const styles = useThemeStyles(createStyles);
  const live = useMayLoop();
  const [stream, setStream] = useState({ live, round: 0, started: live ? 1 : 0 });
  if (stream.live !== live) setStream(live ? { live, round: stream.round + 1, started: 1 } : { ...stream, live });

  useEffect(() => {
    if (!live) return undefined;
    const timer = setInterval(() => setStream((held) => ({ ...held, started: held.started + 1 })), EVERY_MS);
    return () => clearInterval(timer);
  }, [live]);

  const bubbles = LANES.map((_, place) => stream.started - LANES.length + place).filter((number) => number >= 0);
  return (
    <View style={styles.window}>
      {bubbles.map((number) => {
        const comment = comments[number % comments.length];
        const lane = LANES[number % LANES.length] ?? 0;
        return comment && <Rising key={`${stream.round}:${number}`} comment={comment} lane={lane} />;
      })}
    </View>
  );
}

function Rising({ comment, lane }: { comment: RecipeComment; lane: number }) {
  const styles = useThemeStyles(createStyles);
  const focused = useIsFocused();
  const progress = useSharedValue(0);
  useEffect(() => {
    if (!focused) return undefined;
    progress.set(timing(1, RISE_MS, Easing.linear));
    return () => cancelAnimation(progress);
  }, [focused, progress]);

  const rising = useAnimatedStyle(() => {
    const p = progress.get();
    return { opacity: Math.min(1, p / 0.15, (1 - p) / 0.3), transform: [{ translateY: 24 - p * (AREA - 20) }] };
  });
  return (
    <Animated.View style={[styles.rising, { left: lane }, rising]}>
      <Bubble comment={comment} />
    </Animated.View>
  );
}

function Bubble({ comment }: { comment: RecipeComment }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const feeling = comment.feeling && FEELINGS[comment.feeling];
  const text = reviewText(comment, t) || (feeling ? t(feeling.label) : "");
  return (
    <View style={styles.bubble}>
      <Text numberOfLines={1} style={styles.said}>{`${feeling?.emoji ?? "💬"} ${text}`}</Text>
      <Text numberOfLines={1} style={styles.by}>{`${comment.author.displayName} · ${comment.recipeTitle}`}</Text>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    column: { gap: 8, pointerEvents: "none" },
    header: { flexDirection: "row", alignItems: "center", gap: 6 },
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: LIVE_GREEN },
    window: { height: AREA, overflow: "hidden" },
    rising: { position: "absolute", right: 0, bottom: 0 },
    bubble: {
      alignSelf: "flex-start",
      maxWidth: "100%",
      paddingHorizontal: 12,
      paddingVertical: 5,
      borderRadius: 16,
      borderBottomLeftRadius: 4,
      backgroundColor: palette.lavender,
    },
    said: { ...Type.captionStrong, color: palette.text },
    by: { ...Type.tiny, color: palette.textMuted },
  });
