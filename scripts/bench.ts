import { chromium } from "@playwright/test";

import { measureFrames } from "./bench/frames";
import { measurePeriodChange } from "./bench/history";
import { measureOpening } from "./bench/opening";
import { measureReport, measureYearlyReview } from "./bench/report";
import { findChromium } from "./chromium";
import { measureNight } from "./engine/night";

/** Prints how fast the app is. It judges nothing: the goals stand beside the figures. */
async function main() {
  const night = measureNight();
  console.log("A night of eight hours, heard on one core (goal: 1,000 × real time, under 10 MB)");
  console.log(`  ${Math.round(night.realTimeFactor)} × real time, ${(night.growthBytes / 2 ** 20).toFixed(1)} MB\n`);

  console.log("A whole report");
  for (const { name, ms, goalMs } of measureReport())
    console.log(`  ${name}: ${ms.toFixed(1)} ms (goal: ${goalMs} ms)`);

  const year = measureYearlyReview();
  console.log(`\nThe yearly review\n  ${year.name}: ${year.ms.toFixed(1)} ms (goal: ${year.goalMs} ms)`);

  const browser = await chromium.launch({ executablePath: await findChromium() });
  try {
    console.log("\nFrames at 4 times slower CPU (goal: 95 of 100 within 16.7 ms)");
    for (const { name, inTime, slowestMs } of await measureFrames(browser)) {
      console.log(`  ${name}: ${inTime} of 100, the slowest ${slowestMs} ms`);
    }

    console.log("\nThe first usable screen (goal: under 1.5 times the empty app)");
    for (const { name, ms, kilobytes } of await measureOpening(browser)) {
      console.log(`  ${name}: ${ms} ms, ${kilobytes} kB`);
    }

    console.log("\nA change of period, with 400 nights at 4 times slower CPU (goal: drawn within 100 ms)");
    for (const { name, ms } of await measurePeriodChange(browser)) console.log(`  ${name}: ${ms} ms`);
  } finally {
    await browser.close();
  }
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
