import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { navigationLayout } from "@/lib/app/navigationLayout";
import { LAUNCH_GUTTER } from "@/ui/motionKit";

/** The width of a beat's content: on a wide window the page is narrower than the window. */
export function useBeatWidth(): number {
  const { width, height } = useWindowDimensions();
  return navigationLayout(width, height, useSafeAreaInsets()).pageWidth - 2 * LAUNCH_GUTTER;
}
