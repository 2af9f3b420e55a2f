import { AccessibilityInfo } from "react-native";

/** Has the screen reader say something that no element on the screen tells. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}

/** Only a browser keeps what was said. */
export function silence(): void {}
