import { activateKeepAwakeAsync, deactivateKeepAwake } from "expo-keep-awake";
import { useEffect } from "react";

import { createSerialQueue } from "@/lib/store/serialQueue";
import { useConnectivity } from "@/lib/app/connectivity";

// Taking the lock is asynchronous; a release that overtook it would leave it held.
const locks = createSerialQueue();
const ignore = () => undefined;

/** Keeps the display on while `awake`, as far as the device lets it. */
export function useScreenAwake(awake: boolean, tag: string): void {
  // A browser takes the lock back when the page is hidden, and gives a new one only when asked again.
  const held = useConnectivity().active && awake;
  useEffect(() => {
    if (!held) return undefined;
    locks.run(() => activateKeepAwakeAsync(tag)).catch(ignore);
    return () => {
      locks.run(() => deactivateKeepAwake(tag)).catch(ignore);
    };
  }, [held, tag]);
}
