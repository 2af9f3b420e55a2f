/*
 * Shows a heading with a pulsing dot above a clipped window through which bubbles rise without
 * end. A timer raises a count of bubbles started, and from that count the stream works out which
 * numbers are mounted, each with its own lane and content. Every mounted bubble then runs its own
 * rise, and is dropped once enough later ones have started. Reduced motion passes the stream by
 * and sets the first bubbles straight into the column.
 */
import { useIsFocused } from "expo-router";
import { Fragment, type ReactNode, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, {
  cancelAnimation,
  type EasingFunction,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";

import { timing, useReducedMotion } from "./animate";
import { Note } from "./text";
import { useCycle } from "./useCycle";
import { useMayLoop } from "./useInFront";

const PULSE_MS = 700;
const STILL_BUBBLES = 2;

export type BubbleFlight = {
  /** The height of the window that the bubbles cross. */
  area: number;
  everyMs: number;
  /**
   * A bubble stays mounted for `everyMs` times the number of lanes, so a longer rise is cut off:
   * three lanes at 1000 ms leave it 3000 ms.
   */
  riseMs: number;
  easing: EasingFunction;
  /** Left insets, taken in turn; as many bubbles show at once as there are lanes. */
  lanes: readonly number[];
  /** How far below the window's foot a bubble starts, and how far it rises from there. */
  below: number;
  travel: number;
  /** Shares of the rise. */
  fadeIn: number;
  fadeOut: number;
  startScale: number;
};

type StreamProps = { bubbles: readonly ReactNode[]; flight: BubbleFlight };

/** Under a pulsing dot, bubbles rise one after another, round and round; with reduced motion two stand still. */
export function LiveStrip({ heading, dot, bubbles, flight }: StreamProps & { heading: string; dot: string }) {
  const reduced = useReducedMotion();
  const beat = useCycle(PULSE_MS);
  const fading = useAnimatedStyle(() => ({ opacity: 1 - 0.65 * beat.get() }));
  return (
    <View style={styles.column}>
      <View style={styles.header}>
        <Animated.View style={[styles.dot, { backgroundColor: dot }, fading]} />
        <Note numberOfLines={1} style={styles.heading}>
          {heading}
        </Note>
      </View>
      {reduced ? (
        bubbles.slice(0, STILL_BUBBLES).map((bubble, place) => <Fragment key={place}>{bubble}</Fragment>)
      ) : (
        <Stream key={bubbles.length} bubbles={bubbles} flight={flight} />
      )}
    </View>
  );
}

function Stream({ bubbles, flight }: StreamProps) {
  const { area, everyMs, lanes } = flight;
  const live = useMayLoop();
  const [stream, setStream] = useState({ live, round: 0, started: live ? 1 : 0 });
  // Set during render, so React starts over with the new state before it draws the bubbles. Going
  // live raises `round`, which changes every key and so mounts fresh bubbles from number 0; going
  // still keeps those on screen.
  if (stream.live !== live) setStream(live ? { live, round: stream.round + 1, started: 1 } : { ...stream, live });

  useEffect(() => {
    if (!live) return undefined;
    const timer = setInterval(() => setStream((held) => ({ ...held, started: held.started + 1 })), everyMs);
    return () => clearInterval(timer);
  }, [live, everyMs]);

  // The latest numbers, one for each lane: with three lanes and 5 started they are 2, 3 and 4. At
  // the start, 1 started gives -2, -1 and 0, and the filter leaves just 0.
  const shown = lanes.map((_, place) => stream.started - lanes.length + place).filter((number) => number >= 0);
  return (
    <View aria-hidden style={[styles.window, { height: area }]}>
      {shown.map((number) => (
        <Rising key={`${stream.round}:${number}`} flight={flight} lane={lanes[number % lanes.length] ?? 0}>
          {bubbles[number % bubbles.length]}
        </Rising>
      ))}
    </View>
  );
}

function Rising({ flight, lane, children }: { flight: BubbleFlight; lane: number; children: ReactNode }) {
  const { riseMs, easing, below, travel, fadeIn, fadeOut, startScale } = flight;
  const focused = useIsFocused();
  const progress = useSharedValue(0);
  useEffect(() => {
    if (!focused) return undefined;
    progress.set(timing(1, riseMs, easing));
    return () => cancelAnimation(progress);
  }, [focused, progress, riseMs, easing]);

  // Both fades divide by their share, so neither may be 0. With `fadeIn` 0.2, `fadeOut` 0.3 and
  // `startScale` 0.6, a rise of 0.1 gives opacity 0.5 and scale 0.8; at 0.85 the scale is 1 and
  // the opacity is back at 0.5.
  const rising = useAnimatedStyle(() => {
    const risen = progress.get();
    const arrived = Math.min(1, risen / fadeIn);
    return {
      opacity: Math.min(arrived, (1 - risen) / fadeOut),
      transform: [{ translateY: below - risen * travel }, { scale: startScale + (1 - startScale) * arrived }],
    };
  });
  return <Animated.View style={[styles.rising, { left: lane }, rising]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  column: { gap: 8, pointerEvents: "none" },
  header: { flexDirection: "row", alignItems: "center", gap: 6 },
  heading: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  window: { overflow: "hidden" },
  rising: { position: "absolute", right: 0, bottom: 0 },
});
