import type { KeyboardEvent, MouseEvent } from "react";

import { useShortHold } from "./useShortHold";

const isHoldKey = ({ key }: KeyboardEvent) => key === "Enter" || key === " ";

/** Holds for as long as a key is down. The click of a screen reader holds for a moment. */
export function useHoldInput(onHold: (started: boolean) => void) {
  const hold = useShortHold(onHold);
  return {
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      if (!isHoldKey(event)) return;
      event.preventDefault();
      if (!event.repeat) onHold(true);
    },
    onKeyUp(event: KeyboardEvent) {
      if (isHoldKey(event)) onHold(false);
    },
    onBlur: () => onHold(false),
    onClick({ detail }: MouseEvent) {
      // A pointer's click has a click count, and was already handled as a hold.
      if (detail === 0) hold();
    },
  };
}
