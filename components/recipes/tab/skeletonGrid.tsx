import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";

import { useReducedMotion } from "@/ui/animate";
import { useAppearance } from "@/ui/theme";
import { useCycle } from "@/ui/useCycle";

import { grid } from "./recipeGrid";

const DARK_BLOCK = "rgba(240,237,245,0.1)";

export function RecipeSkeletonGrid({ count, label }: { count: number; label: string }) {
  const reduced = useReducedMotion();
  const pulse = useCycle(900);
  const pulsing = useAnimatedStyle(() => ({ opacity: reduced ? 0.8 : 0.6 + 0.4 * pulse.get() }));
  return (
    <Animated.View accessible accessibilityLabel={label} accessibilityRole="progressbar" style={[grid.rows, pulsing]}>
      {Array.from({ length: count }, (_, place) => (
        <Placeholder key={place} />
      ))}
    </Animated.View>
  );
}

function Placeholder() {
  const { palette, scheme } = useAppearance();
  const block = { backgroundColor: scheme === "dark" ? DARK_BLOCK : palette.lavender };
  return (
    <View style={[grid.cell, styles.card, { backgroundColor: palette.card }]}>
      <View style={[styles.cover, block]} />
      <View style={styles.body}>
        <View style={[styles.title, block, { width: "92%" }]} />
        <View style={[styles.title, block, { width: "60%" }]} />
        <View style={[styles.meta, block]} />
        <View style={styles.author}>
          <View style={[styles.avatar, block]} />
          <View style={[styles.name, block]} />
        </View>
        <View style={[styles.meta, block]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { height: 262, overflow: "hidden", borderRadius: 20 },
  cover: { width: "100%", aspectRatio: 1.6, maxHeight: 120 },
  body: { flex: 1, gap: 8, padding: 12 },
  title: { height: 16, borderRadius: 8 },
  meta: { width: "70%", height: 12, borderRadius: 6 },
  author: { flexDirection: "row", alignItems: "center", gap: 8, marginTop: "auto" },
  avatar: { width: 26, height: 26, borderRadius: 13 },
  name: { flex: 1, height: 12, borderRadius: 6 },
});
