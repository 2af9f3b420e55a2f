import { useSegments } from "expo-router";
import { useEffect } from "react";

import { type Href, open } from "./navigation";

/** Without a `userId`, it is for whoever signs in. */
let wayBack: { to: Href; userId?: string } | null = null;

/** Signing in builds every screen anew; afterwards this leads to `to`. */
export function signInAndReturn(to: Href): void {
  wayBack = { to };
  open("/login");
}

/** For a sign-in that ended by itself: only the same person is led back. */
export function returnAfterSignIn(to: Href, userId: string): void {
  wayBack = { to, userId };
}

const screenOf = (to: Href) => (typeof to === "string" ? to : to.pathname).split("/")[1];

export function useWayBack(usable: boolean, userId: string | null): void {
  const [screen]: readonly string[] = useSegments();
  useEffect(() => {
    if (!usable || !wayBack) return;
    const { to, userId: owner = userId } = wayBack;
    if (screen === "(tabs)" && userId !== null && owner === userId) open(to);
    else if (screen === "(tabs)" || screen === screenOf(to)) wayBack = null;
  }, [usable, userId, screen]);
}
