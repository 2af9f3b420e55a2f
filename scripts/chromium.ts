import { existsSync } from "node:fs";
import path from "node:path";

import { run } from "./run";

const SHELL = "chromium-headless-shell";
/** The shell comes first: it spends half as long on pictures that nobody looks at. */
const NAMES = [SHELL, "chromium", "chromium-browser", "google-chrome-stable", "google-chrome", "chrome"];

function findOnPath(): string | undefined {
  const folders: string[] = (process.env.PATH ?? "").split(path.delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => path.join(folder, name))).find((file) => existsSync(file));
}

/** The browser that the journeys run in: CHROMIUM, else PATH; on Debian root may install it. */
export async function findChromium(): Promise<string> {
  const named = process.env.CHROMIUM;
  if (named) {
    if (existsSync(named)) return named;
    throw new Error(`CHROMIUM names ${named}, which does not exist.`);
  }
  const found = findOnPath();
  if (found) return found;
  if (existsSync("/etc/debian_version") && process.getuid?.() === 0) {
    await run("apt-get", ["update"]);
    const installed = await run("apt-get", ["install", "-y", "--no-install-recommends", SHELL, "fonts-noto-cjk"]);
    const browser = findOnPath();
    if (browser) return browser;
    throw new Error(`Chromium could not be installed: ${installed.output.trim().split("\n").at(-1)}`);
  }
  throw new Error("The browser journeys need Chromium: install it, or name it in the setting CHROMIUM.");
}
