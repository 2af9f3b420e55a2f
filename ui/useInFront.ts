import { useIsFocused } from "expo-router";
import { useSyncExternalStore } from "react";
import { AppState } from "react-native";

import { useReducedMotion } from "./animate";

function subscribe(listener: () => void): () => void {
  const subscription = AppState.addEventListener("change", listener);
  return () => subscription.remove();
}

const isActive = () => AppState.currentState !== "background" && AppState.currentState !== "inactive";

/** Whether the app is in the foreground. */
export function useAppActive(): boolean {
  return useSyncExternalStore(subscribe, isActive);
}

/** Whether somebody can see this screen now. A screen that nobody sees runs no timer and no load. */
export function useInFront(): boolean {
  const active = useAppActive();
  const focused = useIsFocused();
  return active && focused;
}

/** Whether an endless animation may run: its screen is seen, and motion isn't reduced. */
export function useMayLoop(): boolean {
  const reduced = useReducedMotion();
  return useInFront() && !reduced;
}
