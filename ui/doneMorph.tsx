import { type ReactNode, useEffect, useEffectEvent, useRef } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import Animated, {
  cancelAnimation,
  type DerivedValue,
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";

import { after, divert, easeOutCubic, endless, inTurn, spring, timing, useReducedMotion } from "./animate";
import { type Fade, Particle } from "./burst";
import { CheckGlyph } from "./checkGlyph";
import { PressScale } from "./pressScale";
import { NightColor } from "./tones";
import { ButtonMetrics, touchSlop } from "./type";

export type DonePhase = "idle" | "busy" | "success";

type DoneMorphProps = {
  phase: DonePhase;
  /** How often the action has failed; each new failure shakes the button. */
  failures?: number;
  /** The button's height, and the diameter of the circle that it closes into. */
  height: number;
  fill: string;
  ink: string;
  /** Particles fly on success. */
  burst?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  /** The celebration of a success has ended. */
  onCelebrated?: () => void;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel: string;
  accessibilityHint?: string;
  children: ReactNode;
};

/** A pill that closes into a circle while its action runs and draws a check mark in it once that succeeds. */
export function DoneMorph(props: DoneMorphProps) {
  const { phase, failures = 0, height, fill, ink, burst = false, disabled = false, style, children } = props;
  const reduced = useReducedMotion();
  const { morph, pulse, check, draw, pop, flight } = useDonePhases(phase, reduced, burst, props.onCelebrated);
  const shake = useShake(failures, reduced);
  const width = useSharedValue(0);
  const pressable = !disabled && phase === "idle";
  const compact = height <= ButtonMetrics.compactHeight;
  const row = [styles.row, { paddingHorizontal: compact ? ButtonMetrics.compactPaddingX : ButtonMetrics.paddingX }];

  const sway = useAnimatedStyle(() => ({ transform: [{ translateX: shake.get() }] }));
  const ring = useAnimatedStyle(() => ({
    opacity: interpolate(pulse.get(), [0, 0.02, 1], [0, 0.5, 0]),
    transform: [{ scale: 1 + pulse.get() / 2 }],
  }));
  const shell = useAnimatedStyle(() => {
    const inset = Math.max(0, (width.get() - height) / 2) * morph.get();
    return { left: inset, right: inset, transform: [{ scale: pop.get() }] };
  });
  const label = useAnimatedStyle(() => {
    const room = reduced ? 1 : Math.max(0, 1 - morph.get() / 0.45);
    return { opacity: (1 - check.get()) * room };
  });
  const mark = useAnimatedStyle(() => ({ opacity: check.get() }));

  return (
    <Animated.View
      onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
      style={[styles.slot, { minHeight: height }, style, sway]}
    >
      {/* Keeps the button's natural size while its face changes shape. */}
      <View aria-hidden style={[row, styles.unseen, { height }]}>
        {children}
      </View>
      {burst ? <Sparks progress={flight} height={height} fill={fill} /> : null}
      <Animated.View
        style={[styles.ring, { width: height, height, borderRadius: height / 2, borderColor: fill }, ring]}
      />
      <Animated.View style={[styles.shell, shell]}>
        <PressScale
          accessibilityRole="button"
          accessibilityLabel={props.accessibilityLabel}
          accessibilityHint={props.accessibilityHint}
          accessibilityState={{ disabled: !pressable, busy: phase === "busy" }}
          aria-live="polite"
          disabled={!pressable}
          hitSlop={touchSlop(height)}
          onPress={props.onPress}
          scaleTo={0.94}
          style={[
            styles.face,
            { borderRadius: height / 2, backgroundColor: fill },
            disabled && phase === "idle" && styles.disabled,
          ]}
        >
          <Animated.View style={[row, StyleSheet.absoluteFill, label]}>{children}</Animated.View>
        </PressScale>
        <Animated.View style={[styles.mark, mark]}>
          <View style={{ width: height, height }}>
            <CheckGlyph size={height} color={ink} progress={draw} />
          </View>
        </Animated.View>
      </Animated.View>
    </Animated.View>
  );
}

/** Runs the steps of each phase. Times count from the moment the phase begins. */
function useDonePhases(phase: DonePhase, reduced: boolean, burst: boolean, onCelebrated?: () => void) {
  /** From the full pill at 0 to the circle at 1. */
  const morph = useSharedValue(0);
  /** One beat of the ring that shows the wait. */
  const pulse = useSharedValue(0);
  /** How far the check mark is drawn, and how much of it and of the label shows. */
  const draw = useSharedValue(0);
  const check = useSharedValue(0);
  const pop = useSharedValue(1);
  const flight = useSharedValue(0);
  const celebrated = useEffectEvent(() => onCelebrated?.());

  useEffect(() => {
    cancelAnimation(pulse);
    pulse.set(0);

    if (phase === "idle") {
      morph.set(reduced ? 0 : timing(0, 260, easeOutCubic));
      check.set(timing(0, reduced ? 120 : 140));
      draw.set(after(140, timing(0, 0)));
      pop.set(1);
      flight.set(0);
      return undefined;
    }

    if (phase === "busy") {
      if (reduced) return undefined;
      morph.set(timing(1, 280, easeOutCubic));
      pulse.set(after(280, endless(timing(1, 1100))));
      return undefined;
    }

    if (reduced) {
      draw.set(1);
      check.set(timing(1, 220));
      const end = setTimeout(celebrated, 700);
      return () => clearTimeout(end);
    }

    // A circle that is closed already is ready for its check mark sooner.
    const lead = morph.get() > 0.9 ? 60 : 200;
    divert(morph, timing(1, 220, easeOutCubic));
    check.set(1);
    draw.set(after(lead, timing(1, 410, Easing.inOut(Easing.quad))));
    pop.set(after(lead + 400, inTurn(timing(1.1, 130), spring(1, { damping: 10, stiffness: 260 }))));
    if (burst) flight.set(after(lead + 400, timing(1, 760, easeOutCubic)));
    const end = setTimeout(celebrated, lead + (burst ? 1100 : 760));
    return () => clearTimeout(end);
  }, [phase, reduced, burst, morph, pulse, draw, check, pop, flight]);

  return { morph, pulse, draw, check, pop, flight };
}

function useShake(failures: number, reduced: boolean) {
  const shake = useSharedValue(0);
  const shaken = useRef(0);
  useEffect(() => {
    if (failures === shaken.current) return;
    shaken.current = failures;
    if (failures === 0 || reduced) return;
    shake.set(inTurn(timing(-7, 50), timing(7, 60), timing(-4, 60), timing(0, 50)));
  }, [failures, reduced, shake]);
  return shake;
}

const SPARK_FADE: Fade = { at: [0, 0.12, 1], opacity: [0, 1, 0] };
const SPARK_REACH = [0.97, 0.8, 0.88];

function Sparks({ progress, height, fill }: { progress: DerivedValue<number>; height: number; fill: string }) {
  const colors = [NightColor.accent, "#F6D27A", fill];
  return Array.from({ length: 12 }, (_, index) => (
    <Particle
      key={index}
      progress={progress}
      angle={(index * Math.PI) / 6 + (index % 2) * 0.18}
      distance={height * SPARK_REACH[index % 3]!}
      size={index % 2 ? 5 : 7}
      color={colors[index % 3]!}
      fade={SPARK_FADE}
      endScale={0.35}
    />
  ));
}

const styles = StyleSheet.create({
  slot: { alignItems: "center", justifyContent: "center" },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: ButtonMetrics.gap },
  unseen: { opacity: 0, pointerEvents: "none" },
  ring: { position: "absolute", borderWidth: 2, pointerEvents: "none" },
  shell: { position: "absolute", top: 0, bottom: 0 },
  face: { flex: 1, overflow: "hidden" },
  disabled: { opacity: ButtonMetrics.disabledOpacity },
  mark: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
});
