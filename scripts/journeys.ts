/*
 * Finds Chromium, builds the page unless KEEP_BUILD is set, and runs Playwright with the arguments
 * given, passing on its exit code.
 */
import { spawn } from "node:child_process";

import { buildForJourneys } from "./build";
import { findChromium } from "./chromium";

/** Builds the page and walks through it; names of journeys may follow. */
async function main() {
  const chromium = await findChromium();
  if (!process.env.KEEP_BUILD) {
    const build = await buildForJourneys();
    if (!build.ok) throw new Error(build.output);
  }
  const journeys = spawn("npx", ["playwright", "test", ...process.argv.slice(2)], {
    stdio: "inherit",
    env: { ...process.env, CHROMIUM: chromium },
  });
  // The code is null when a signal ended Playwright, which counts as failure.
  journeys.on("exit", (code) => process.exit(code ?? 1));
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
