import type { AuthStatus } from "@/lib/account/types";

import { accessRules, wayIn } from "./accessRules";

/** The first of the stack's groups that is open shows. */
function firstScreen(status: AuthStatus, hasBuddy: boolean, launchSeen: boolean): string | undefined {
  const { canUseApp, hasAccess, showLaunch, canOpenLaunch, canSignIn } = accessRules(status, hasBuddy, launchSeen);
  const groups = {
    "/": canUseApp,
    "/buddy": hasAccess && !showLaunch,
    "/launch": canOpenLaunch,
    "/login": canSignIn,
  };
  return Object.entries(groups).find(([, open]) => open)?.[0];
}

test.each<[AuthStatus, hasBuddy: boolean, launchSeen: boolean, screen: string | undefined]>([
  ["signedOut", true, false, "/launch"],
  ["signedOut", true, true, "/login"],
  ["guest", true, false, "/launch"],
  ["authenticated", false, true, "/buddy"],
  ["guest", true, true, "/"],
  ["restoring", true, false, undefined],
])("%s, companion %p, story seen %p: %s", (status, hasBuddy, launchSeen, screen) => {
  expect(firstScreen(status, hasBuddy, launchSeen)).toBe(screen);
  if (screen) expect(wayIn(accessRules(status, hasBuddy, launchSeen))).toBe(screen);
});
