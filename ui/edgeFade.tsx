import { LinearGradient } from "expo-linear-gradient";
import { StyleSheet } from "react-native";

const EDGES = {
  bottom: { end: { x: 0, y: 1 }, place: { left: 0, right: 0, bottom: 0, height: 30 } },
  right: { end: { x: 1, y: 0 }, place: { top: 0, right: 0, bottom: 0, width: 28 } },
} as const;

/** The room that the last of what scrolls needs to come out from under the fade. */
export const FADE_ROOM = 20;

/** Lets what scrolls melt into the colour behind it, rather than end in mid-air; `color` is a hex colour. */
export function EdgeFade({ edge, color }: { edge: keyof typeof EDGES; color: string }) {
  const { end, place } = EDGES[edge];
  return (
    <LinearGradient
      colors={[`${color}00`, color]}
      end={end}
      pointerEvents="none"
      start={{ x: 0, y: 0 }}
      style={[styles.fade, place]}
    />
  );
}

const styles = StyleSheet.create({ fade: { position: "absolute" } });
