import { LinearGradient, type LinearGradientProps } from "expo-linear-gradient";

const TOP_LEFT = { x: 0, y: 0 };
const BOTTOM_RIGHT = { x: 1, y: 1 };

export function DiagonalGradient(props: Omit<LinearGradientProps, "start" | "end">) {
  return <LinearGradient {...props} end={BOTTOM_RIGHT} start={TOP_LEFT} />;
}
