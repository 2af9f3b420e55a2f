import { useSegments } from "expo-router";
import { useEffect } from "react";

import { type Href, open } from "./navigation";

type WayBack = { to: Href; forget?: () => void };

let wayBack: WayBack | null = null;

/** Signing in builds every screen anew; afterwards this leads to `to`. `forget` hears when that is over, or given up. */
export function signInAndReturn(to: Href, forget?: () => void): void {
  wayBack = { to, forget };
  open("/login");
}

const screenOf = (to: Href) => (typeof to === "string" ? to : to.pathname).split("/")[1];

export function useWayBack(usable: boolean, signedIn: boolean): void {
  const [screen]: readonly string[] = useSegments();
  useEffect(() => {
    if (!usable || !wayBack) return;
    const { to, forget } = wayBack;
    if (screen === "(tabs)" && signedIn) return open(to);
    if (screen !== "(tabs)" && screen !== screenOf(to)) return;
    wayBack = null;
    forget?.();
  }, [usable, signedIn, screen]);
}
