import { existsSync, readdirSync } from "node:fs";
import path from "node:path";

import { GROUPS } from "./guardedStack";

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
