import { existsSync, readdirSync } from "node:fs";
import path from "node:path";

import type { AuthStatus } from "@/lib/account/types";
import { accessRules } from "@/lib/app/accessRules";
import { ALL_ON } from "@/lib/features/features";

import { GROUPS, wayIn } from "./guardedStack";

/** The screens of the root stack as the router names them; a folder with a layout of its own is one. */
function stackScreens(folder = ""): string[] {
  return readdirSync(path.join("routes", folder), { withFileTypes: true }).flatMap((entry) => {
    const name = path.posix.join(folder, entry.name);
    if (!entry.isDirectory()) return /^[_+]/.test(entry.name) ? [] : [name.replace(/\.tsx$/, "")];
    return existsSync(`routes/${name}/_layout.tsx`) ? [name] : stackScreens(name);
  });
}

test("every screen has one access group", () => {
  expect(GROUPS.flatMap(({ screens }) => screens).sort()).toEqual(stackScreens().sort());
});

test.each<[AuthStatus, hasBuddy: boolean, launchSeen: boolean, screen: string]>([
  ["signedOut", true, false, "/launch"],
  ["signedOut", true, true, "/login"],
  ["guest", true, false, "/launch"],
  ["authenticated", false, true, "/buddy"],
  ["guest", true, true, "/"],
  ["restoring", true, false, "/"],
])("%s, companion %p, story seen %p: starts at %s", (status, hasBuddy, launchSeen, screen) => {
  const access = accessRules(status, hasBuddy, launchSeen);
  const signedIn = status === "authenticated";
  expect(wayIn({ access, signedIn, recording: false, features: ALL_ON })).toBe(screen);
});
