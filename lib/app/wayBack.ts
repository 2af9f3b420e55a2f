import { useGlobalSearchParams, useSegments } from "expo-router";
import { useEffect, useRef } from "react";

import { type Href, open, useArrived } from "./navigation";

/** Without a `userId`, it is for whoever signs in. */
type WayBack = { to: Href; userId?: string };

let wayBack: WayBack | null = null;

/** Signing in builds every screen anew; afterwards this leads to `to`. */
export function signInAndReturn(to: Href): void {
  wayBack = { to };
  open("/login");
}

/** For a sign-in that ended by itself: only the same person is led back. */
export function returnAfterSignIn(to: Href, userId: string): void {
  wayBack ??= { to, userId };
}

const screenOf = (to: Href) => (typeof to === "string" ? to : to.pathname).split(/[/?]/)[1];

/** The server tells of an expired sign-in only when a link, a notification or an address has opened its screen. */
function useInterruptedVisit(userId: string | null, expired: boolean): void {
  // Not only once the app is loaded: the server may be faster.
  const arrived = useArrived(userId !== null);
  const pathname = `/${useSegments().join("/")}`;
  const params = JSON.stringify(useGlobalSearchParams());
  const visit = useRef<WayBack | null>(null);

  useEffect(() => {
    if (!arrived || userId === null) return;
    const to = { pathname, params: JSON.parse(params) } as Href;
    // A dorm's invite is for whoever holds the phone.
    const own = pathname === "/dorm/join" ? { to } : { to, userId };
    // A screen that ends the next sign-in, too, would end each one.
    visit.current = wayBack ? null : own;
  }, [arrived, userId, pathname, params]);

  useEffect(() => {
    if (expired && visit.current) wayBack = visit.current;
  }, [expired]);
}

export function useWayBack(usable: boolean, userId: string | null, expired: boolean): void {
  useInterruptedVisit(userId, expired);
  const [screen]: readonly string[] = useSegments();
  useEffect(() => {
    if (!usable || !wayBack) return;
    const { to, userId: owner = userId } = wayBack;
    const atHome = screen === "(tabs)";
    const leads = userId !== null && owner === userId;
    if (atHome && leads) open(to);
    if (screen === screenOf(to) || (atHome && !leads)) wayBack = null;
  }, [usable, userId, screen]);
}
