/*
 * Runs the benchmarks one after another and prints each figure beside its goal. Listening is
 * measured in separate Node processes, the reports in this one, and the rest in a single shared
 * Chromium. Each asynchronous measurement is awaited before the next begins, so they don't compete
 * for the processor. A slow result doesn't fail the run; only an error does.
 */
import { chromium } from "@playwright/test";

import { type FrameTimes, measureFrames } from "./bench/frames";
import { measurePeriodChange } from "./bench/history";
import { measureOpening } from "./bench/opening";
import { measureReport, measureYearlyReview } from "./bench/report";
import { measureScenes } from "./bench/scenes";
import { findChromium } from "./chromium";
import { run } from "./run";

/** In a process of its own, which may collect its garbage before it counts its memory. */
async function listen(hours: number, ...flags: string[]): Promise<string> {
  // Node's own flags must stand before the script's path, and the hours after it, where the script
  // receives them as an argument. `tsx/cjs` lets Node load TypeScript directly.
  const node = ["--expose-gc", "--no-expose-wasm", ...flags, "--require", "tsx/cjs"];
  const { ok, output } = await run(process.execPath, [...node, "scripts/bench/listen.ts", String(hours)]);
  // A failed child becomes an error that carries its output, so the reason reaches the handler at
  // the end.
  if (!ok) throw new Error(output);
  return output.trim();
}

function printFrames(times: FrameTimes[]): void {
  for (const { name, inTime, slowestMs } of times)
    console.log(`  ${name}: ${inTime} of 100, the slowest ${slowestMs} ms`);
}

/** Prints how fast the app is. It judges nothing: the goals stand beside the figures. */
async function main() {
  console.log("A night, heard on one core (goal: 1,000 × real time, under 10 MB)");
  console.log(`  2 hours: ${await listen(2)}`);
  console.log(`  8 hours: ${await listen(8)}`);
  // `--jitless` keeps V8 from compiling to machine code at run time, so this run is only
  // interpreted.
  console.log(`  half an hour without a JIT, as on a phone: ${await listen(0.5, "--jitless")}\n`);

  console.log("A whole report");
  for (const { name, ms, goalMs } of measureReport())
    console.log(`  ${name}: ${ms.toFixed(1)} ms (goal: ${goalMs} ms)`);

  const year = measureYearlyReview();
  console.log(`\nThe yearly review\n  ${year.name}: ${year.ms.toFixed(1)} ms (goal: ${year.goalMs} ms)`);

  // Launched only now, so the browser takes no processor time from the measurements above.
  const browser = await chromium.launch({ executablePath: await findChromium() });
  try {
    console.log("\nFrames at 4 times slower CPU (goal: 95 of 100 within 16.7 ms)");
    printFrames(await measureFrames(browser));

    console.log("\nThe first usable screen (goal: under 1.5 times the empty app)");
    for (const { name, ms, kilobytes } of await measureOpening(browser)) {
      console.log(`  ${name}: ${ms} ms, ${kilobytes} kB`);
    }

    console.log("\nFrames of whole screens at 4 times slower CPU");
    printFrames(await measureScenes(browser));

    console.log("\nA change of period, with 400 nights at 4 times slower CPU (goal: drawn within 100 ms)");
    for (const { name, ms } of await measurePeriodChange(browser)) console.log(`  ${name}: ${ms} ms`);
  } finally {
    // Runs after a failed measurement too, so no browser process is left behind.
    await browser.close();
  }
}

// Prints only the message of an `Error`, without its stack, and exits with 1 so that a calling
// script sees the failure.
main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
