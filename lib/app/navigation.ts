import { type Href, router, useSegments } from "expo-router";
import { useLayoutEffect } from "react";

export type { Href };

/** Goes to a screen: one that already shows stays, any other opens on top. */
export function open(target: Href): void {
  router.navigate(target);
}

/** "/" for everybody who may use the app; to others it is closed, as is nearly all else. */
let entrance: Href = "/";

export function useEntrance(first: Href): void {
  // Before any screen's own effect can ask for it.
  useLayoutEffect(() => {
    entrance = first;
  }, [first]);
}

export function goBack(fallback: Href = "/"): void {
  if (router.canGoBack()) router.back();
  else enter(fallback);
}

/** Puts `target` in place of this screen, or the first screen that is open while the app is closed to this person. */
export function enter(target: Href = "/"): void {
  router.replace(entrance === "/" ? target : entrance);
}

/** Shows the home tab, or the first screen that is open, with nothing left open above it. */
export function goHome(): void {
  try {
    if (router.canDismiss()) router.dismissAll();
  } catch {
    // If dismissing fails, home is still opened on top.
  }
  router.navigate(entrance);
}

export function swap(target: Href): void {
  router.replace(target);
}

/** Closes screens until the target is on top. */
export function closeTo(target: Href): void {
  try {
    router.dismissTo(target);
  } catch {
    router.replace(target);
  }
}

/** Closes the modal that calls it, then opens the target. */
export function leaveModalTo(target: Href): void {
  if (router.canGoBack()) router.back();
  router.push(target);
}

/** The screens that lie over another one. An iPhone shows them above whatever opens next, so they close first. */
export const MODALS: readonly string[] = ["night-summary", "check-in"];

/** Leads to the sleep screen, which alone ends a night and its alarm. Where it shows already, it stays as it is. */
export function useWayToNight(): () => void {
  const [screen = ""]: readonly string[] = useSegments();
  return () => {
    if (screen === "sleep") return;
    if (MODALS.includes(screen)) goHome();
    open("/sleep");
  };
}

/** Opens a screen of its own for somebody who comes from outside the app, past a modal that shows. */
export function useArrival(): (target: Href) => void {
  const [screen = ""]: readonly string[] = useSegments();
  return (target) => (MODALS.includes(screen) ? leaveModalTo(target) : router.push(target));
}

/** The onboarding screens navigate when they finish, which would cover a screen opened meanwhile. */
const WAY_IN = ["launch", "login", "buddy"];

/** Whether a link or a notification may open a screen now; `usable` says that the person may use the app. */
export function useArrived(usable: boolean): boolean {
  const [screen = ""]: readonly string[] = useSegments();
  return usable && !WAY_IN.includes(screen);
}

// Journeys go from screen to screen with this: an address pushed from outside mounts the whole app anew.
if (process.env.EXPO_PUBLIC_DESK === "1") Object.assign(globalThis, { deskSwap: swap });
