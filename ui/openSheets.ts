import { useEffect, useSyncExternalStore } from "react";

import { createListeners } from "@/lib/store/observable";

let open = 0;
const listeners = createListeners();

function count(change: number) {
  open += change;
  listeners.notify();
}

export function useCountedAsOpen(visible: boolean): void {
  useEffect(() => {
    if (!visible) return undefined;
    count(1);
    return () => count(-1);
  }, [visible]);
}

/** A sheet takes no focus from the screen below it, so what opens by itself asks here. */
export function useAnySheetOpen(): boolean {
  return useSyncExternalStore(listeners.subscribe, () => open > 0);
}
