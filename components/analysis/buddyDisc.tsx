import { StyleSheet, View } from "react-native";

import type { BuddyId } from "@/lib/night/types";
import { BuddyImage } from "@/ui/brand";

import { ReportColor } from "./reportTone";

/** The companion who speaks. */
export function BuddyDisc({ id, size = 46 }: { id: BuddyId; size?: number }) {
  return (
    <View aria-hidden style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}>
      <BuddyImage id={id} size={Math.round(size * 0.88)} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: "center", justifyContent: "center", overflow: "hidden", backgroundColor: ReportColor.lavender },
});
