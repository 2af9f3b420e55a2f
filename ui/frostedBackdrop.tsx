import { BlurView } from "expo-blur";
import { Platform, StyleSheet, View } from "react-native";

import { Backdrop } from "./backdrop";

/** Android blurs only what is wrapped in a target of its own, and older versions nothing. */
const CAN_BLUR = Platform.OS !== "android";

/** Without a blur the colour carries the whole effect. */
const COLORS = CAN_BLUR
  ? { light: "rgba(40,36,46,0.28)", dark: "rgba(34,25,53,0.45)" }
  : { light: "rgba(228,220,235,0.78)", dark: "rgba(34,25,53,0.72)" };

type FrostedBackdropProps = { onPress?: () => void; label?: string; tint?: "light" | "dark" };

/** Softens what lies behind a floating card or a sheet, and takes the tap beside it. */
export function FrostedBackdrop({ onPress, label, tint = "light" }: FrostedBackdropProps) {
  return (
    <>
      {CAN_BLUR && <BlurView intensity={28} style={StyleSheet.absoluteFill} tint={tint} />}
      {onPress ? (
        <Backdrop color={COLORS[tint]} label={label} onPress={onPress} />
      ) : (
        <View style={[StyleSheet.absoluteFill, { backgroundColor: COLORS[tint] }]} />
      )}
    </>
  );
}
