import { useIsFocused } from "expo-router";
import { useEffect, useSyncExternalStore } from "react";

import { uploads } from "@/lib/http/uploads";

import { type RemoteResource, type ResourceOptions, useRemoteResource } from "./remoteResource";

/**
 * A resource that loads whenever its screen gains focus, aborts when it loses it, and may poll in between.
 * A night that was recorded offline is often sent after the screen has asked, so it asks again then.
 */
export function useScreenResource<T>(options: ResourceOptions<T> & { pollMs?: number }): RemoteResource<T> {
  const { pollMs } = options;
  const enabled = useIsFocused() && (options.enabled ?? true);
  const sent = useSyncExternalStore(uploads.subscribe, uploads.count, uploads.count);
  const resource = useRemoteResource<T>({ ...options, enabled, reloadOn: `${options.reloadOn}:${sent}` });
  const { refresh } = resource;

  useEffect(() => {
    if (!enabled || pollMs === undefined) return undefined;
    const timer = setInterval(refresh, pollMs);
    return () => clearInterval(timer);
  }, [enabled, pollMs, refresh]);

  return resource;
}
