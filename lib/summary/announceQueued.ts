import { AccessibilityInfo } from "react-native";

import { announce } from "@/ui/announce";

/** Has the screen reader say something after what it is saying now, where the system can queue it. */
export function announceQueued(text: string): void {
  // Browsers lack it, but their polite live region queues by itself.
  if ("announceForAccessibilityWithOptions" in AccessibilityInfo) {
    AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  } else announce(text);
}
