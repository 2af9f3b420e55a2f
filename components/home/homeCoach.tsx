import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { CoachSpot } from "@/lib/home/coachSteps";
import { type CoachTourProps, useCoachTour } from "@/lib/home/useCoachTour";
import { TopLayer } from "@/native/topLayer";
import { Pressable } from "@/ui/pressable";

import { CoachCard } from "./coachCard";

const VEIL = "rgba(34,25,53,0.72)";
const RING = "#F6E7A8";

/** The first walk over home, one spotlight at a time. */
export function HomeCoach(props: CoachTourProps) {
  const { t } = useI18n();
  const tour = useCoachTour(props);
  const { step, spot } = tour;
  const radius = step.id === "night" || step.id === "announce" ? 22 : 28;
  return (
    <TopLayer label={t(step.title)} onBack={tour.previous} visible={props.active}>
      {spot ? <DimHole radius={radius} rect={spot} /> : <View style={[StyleSheet.absoluteFill, styles.veil]} />}
      <CoachCard {...tour} />
      {spot && (
        <Pressable
          accessibilityLabel={t(step.title)}
          accessibilityRole="button"
          onPress={tour.next}
          style={[placed(spot), { borderRadius: radius }]}
        />
      )}
    </TopLayer>
  );
}

const placed = ({ x, y, width, height }: CoachSpot) =>
  ({ position: "absolute", left: x, top: y, width, height }) as const;

function DimHole({ rect, radius }: { rect: CoachSpot; radius: number }) {
  const { x, y, width, height } = rect;
  const rounding = Math.min(radius, height / 2);
  return (
    <>
      <View style={[styles.veil, { top: 0, left: 0, right: 0, height: Math.max(0, y) }]} />
      <View style={[styles.veil, { top: y + height, left: 0, right: 0, bottom: 0 }]} />
      <View style={[styles.veil, { top: y, left: 0, width: Math.max(0, x), height }]} />
      <View style={[styles.veil, { top: y, left: x + width, right: 0, height }]} />
      <View style={[placed(rect), styles.hole]}>
        {/* A wide border, cut off at the hole's edge, dims the corners outside the ring. */}
        <View style={[styles.corners, { inset: -rounding, borderWidth: rounding, borderRadius: 2 * rounding }]} />
        <View style={[styles.ring, { borderRadius: rounding }]} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  veil: { position: "absolute", backgroundColor: VEIL },
  hole: { overflow: "hidden", pointerEvents: "none" },
  corners: { position: "absolute", borderColor: VEIL },
  ring: { flex: 1, borderWidth: 2, borderColor: RING },
});
