import { StyleSheet, View } from "react-native";

import type { BuddyId } from "@/lib/night/types";
import { BuddyImage } from "@/ui/brand";

import { ReportColor } from "./reportTone";

/** The companion who speaks. */
export function BuddyDisc({ id, size = 46 }: { id: BuddyId; size?: number }) {
  // An even number stands in the middle without a blur.
  const picture = 2 * Math.round(size * 0.44);
  return (
    <View aria-hidden style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}>
      <BuddyImage id={id} size={picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: "center", justifyContent: "center", overflow: "hidden", backgroundColor: ReportColor.lavender },
});
