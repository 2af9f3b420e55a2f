import { StyleSheet, View } from "react-native";
import Animated, { type DerivedValue, interpolate, useAnimatedStyle } from "react-native-reanimated";

import { burstParticles } from "./motionMath";

type BurstProps = {
  /** The flight, from 0 to 1; at either end nothing shows. */
  progress: DerivedValue<number>;
  colors: readonly [string, ...string[]];
  count?: number;
  /** How far the farthest particles fly. */
  reach: number;
};

/** A ring of particles that flies out from the middle of its parent. */
export function Burst({ progress, colors, count = 12, reach }: BurstProps) {
  return (
    <View aria-hidden style={styles.burst}>
      {burstParticles(count).map((particle, index) => (
        <Particle
          key={index}
          progress={progress}
          angle={particle.angle}
          distance={reach * particle.reach}
          size={particle.size}
          color={colors[particle.tone % colors.length] ?? colors[0]}
          fade={BURST_FADE}
          endScale={0.3}
        />
      ))}
    </View>
  );
}

/** The opacity at some points of a flight, with straight lines in between. */
export type Fade = { at: readonly number[]; opacity: readonly number[] };

const BURST_FADE: Fade = { at: [0, 0.1, 0.7, 1], opacity: [0, 1, 0.9, 0] };

type ParticleProps = {
  progress: DerivedValue<number>;
  angle: number;
  distance: number;
  size: number;
  color: string;
  fade: Fade;
  endScale: number;
};

/** A dot that flies from the middle of its parent, which centres it. */
export function Particle({ progress, angle, distance, size, color, fade, endScale }: ParticleProps) {
  const flight = useAnimatedStyle(() => {
    const way = distance * progress.get();
    return {
      opacity: interpolate(progress.get(), fade.at, fade.opacity),
      transform: [
        { translateX: Math.cos(angle) * way },
        { translateY: Math.sin(angle) * way },
        { scale: 1 + (endScale - 1) * progress.get() },
      ],
    };
  });
  const dot = { width: size, height: size, borderRadius: size / 2, backgroundColor: color };
  return <Animated.View style={[styles.particle, dot, flight]} />;
}

const styles = StyleSheet.create({
  burst: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
  particle: { position: "absolute", pointerEvents: "none" },
});
