import { StyleSheet, View } from "react-native";

import { type Fade, Particle } from "@/ui/burst";
import { LaunchColor, useOnce } from "@/ui/motionKit";

const SPARKS = Array.from({ length: 12 }, (_, index) => ({
  angle: (index * 30 * Math.PI) / 180,
  delay: (index % 3) * 40,
}));

const FADE: Fade = { at: [0, 1], opacity: [1, 0] };

/** A ring of gold sparks around a companion that has grown. */
export function LevelBurst() {
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.burst}>
      {SPARKS.map((spark) => (
        <Spark key={spark.angle} {...spark} />
      ))}
    </View>
  );
}

function Spark({ angle, delay }: (typeof SPARKS)[number]) {
  const flight = useOnce(900, { delay });
  return (
    <Particle
      progress={flight}
      angle={angle}
      distance={110}
      size={6}
      color={LaunchColor.gold}
      fade={FADE}
      endScale={0.3}
    />
  );
}

const styles = StyleSheet.create({
  burst: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
});
