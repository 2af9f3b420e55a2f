import { useIsFocused } from "expo-router";

import { useConnectivity } from "@/lib/app/connectivity";

/** Whether somebody can see this screen now. */
export function useInFront(): boolean {
  const { active } = useConnectivity();
  const focused = useIsFocused();
  return active && focused;
}
