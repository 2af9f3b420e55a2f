import { router } from "expo-router";
import { useEffect, useEffectEvent } from "react";

import { useArrived } from "@/lib/app/navigation";

import { appLinkRoute, onPendingLink, type PendingLink, takePendingLink } from "./pendingLink";

/** Follows the link that waits, and every later one, while the person can use the app. */
export function useAppLinks(enabled: boolean, dormsEnabled: boolean): void {
  const arrived = useArrived(enabled);
  const follow = useEffectEvent(({ link }: PendingLink) => {
    // Always a screen of its own: one that is already open belongs to another link.
    if (link.kind === "invite" || dormsEnabled) router.push(appLinkRoute(link));
  });

  useEffect(() => {
    if (!arrived) return undefined;
    let stopped = false;
    const take = async () => {
      const pending = await takePendingLink();
      if (pending && !stopped) follow(pending);
    };
    const unsubscribe = onPendingLink(() => void take());
    void take();
    return () => {
      stopped = true;
      unsubscribe();
    };
  }, [arrived]);
}
