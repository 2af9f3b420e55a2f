import type { ViewProps } from "react-native";

import { useShortHold } from "./useShortHold";

/** Props that let a screen reader, and in a browser the keyboard, trigger a press-and-hold. */
export function useHoldInput(onHold: (started: boolean) => void): ViewProps {
  const hold = useShortHold(onHold);
  return { accessibilityActions: [{ name: "activate" }], onAccessibilityAction: hold };
}
