import { type StyleProp, View, type ViewStyle } from "react-native";

import { clamp } from "@/lib/numbers/clamp";

import { useAppearance } from "./theme";

const LIGHT_TRACK = "rgba(116,85,142,0.14)";

type ProgressBarProps = {
  /** From 0 to 1. */
  progress: number;
  height?: number;
  fill?: string;
  track?: string;
  style?: StyleProp<ViewStyle>;
};

/** A thin bar beside a text that tells the same figure. */
export function ProgressBar({ progress, height = 5, fill, track, style }: ProgressBarProps) {
  const { palette, scheme } = useAppearance();
  const usualTrack = scheme === "dark" ? palette.track : LIGHT_TRACK;
  const shape = { height, borderRadius: Math.ceil(height / 2) };
  return (
    <View aria-hidden style={[shape, { backgroundColor: track ?? usualTrack }, style]}>
      <View style={[shape, { width: `${clamp(progress, 0, 1) * 100}%`, backgroundColor: fill ?? palette.brand }]} />
    </View>
  );
}
