import { useEffect, useSyncExternalStore } from "react";

let open = 0;
const listeners = new Set<() => void>();

function count(change: number) {
  open += change;
  listeners.forEach((listener) => listener());
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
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
  return useSyncExternalStore(subscribe, () => open > 0);
}
