import type { ViewProps } from "react-native";

import { useShortHold } from "./useShortHold";

/** Props by which a screen reader holds what a finger would hold; a browser has the keyboard, too. */
export function useHoldInput(onHold: (started: boolean) => void): ViewProps {
  const hold = useShortHold(onHold);
  return { accessibilityActions: [{ name: "activate" }], onAccessibilityAction: hold };
}
