import type { AuthStatus } from "@/lib/account/types";

/** Which groups of screens are open to this person now. */
export type AccessRules = {
  hasAccess: boolean;
  showLaunch: boolean;
  canUseApp: boolean;
  canSignIn: boolean;
  canOpenLaunch: boolean;
};

export function accessRules(status: AuthStatus, hasBuddy: boolean, launchSeen: boolean): AccessRules {
  const hasAccess = status === "guest" || status === "authenticated";
  const showLaunch = status !== "restoring" && !launchSeen;
  const canUseApp = hasAccess && hasBuddy && !showLaunch;
  return {
    hasAccess,
    showLaunch,
    canUseApp,
    canSignIn: status === "signedOut" || status === "guest",
    canOpenLaunch: showLaunch || canUseApp,
  };
}
