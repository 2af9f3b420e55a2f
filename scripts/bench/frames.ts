import path from "node:path";

import type { Browser, Page } from "@playwright/test";

import { startStandIn } from "../../server/standIn";
import { exportApp } from "../build";

export type FrameTimes = {
  name: string;
  frames: number;
  /** Of 100 frames, those that came in time for a display of 60 a second; the goal is 95. */
  inTime: number;
  slowestMs: number;
};

const GALLERY = path.resolve(__dirname, "../../gallery");
const GALLERY_BUILD = path.resolve("dist/gallery");
const ROUNDS = 5;
const SLOWDOWN = 4;
/** A frame at 60 a second, with room for the jitter of the browser's clock. */
const FRAME_MS = 17.5;

type Move = {
  name: string;
  /** The gallery's section. */
  section: string;
  run(page: Page): Promise<void>;
  /** How long it moves. */
  ms: number;
};

const moves: Move[] = [
  { name: "spinning wheel", section: "times", run: flingMinutes, ms: 900 },
  { name: "rolling number", section: "rollingNumber", run: (page) => tap(page, "Roll"), ms: 600 },
  { name: "press", section: "buttons", run: (page) => tap(page, "Start sleep"), ms: 300 },
];

/** Frame times of moving controls on a slow phone, taken in the gallery as it is built for people. */
export async function measureFrames(browser: Browser): Promise<FrameTimes[]> {
  const build = await exportApp("web", GALLERY_BUILD, {}, GALLERY);
  if (!build.ok) throw new Error(build.output);
  const server = await startStandIn(undefined, { site: GALLERY_BUILD });
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const times: FrameTimes[] = [];
  for (const move of moves) times.push(await measure(await context.newPage(), server.url, move));
  await context.close();
  await server.close();
  return times;
}

async function measure(page: Page, site: string, { name, section, run, ms }: Move): Promise<FrameTimes> {
  await page.goto(`${site}/?section=${section}`);
  await page.getByTestId(`section-${section}`).waitFor();
  await slowDown(page);
  const rounds: FrameTimes[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    await run(page);
    rounds.push(await watchFrames(page, name, ms));
    await page.waitForTimeout(1000);
  }
  await page.close();
  // The middle round: another program may have held one up.
  return rounds.sort((a, b) => a.inTime - b.inTime)[Math.floor(ROUNDS / 2)]!;
}

export async function slowDown(page: Page): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
}

export async function watchFrames(page: Page, name: string, ms: number): Promise<FrameTimes> {
  const gaps = await page.evaluate(frameGaps, ms);
  const inTime = gaps.filter((gap) => gap <= FRAME_MS).length;
  return {
    name,
    frames: gaps.length,
    inTime: Math.round((100 * inTime) / gaps.length),
    slowestMs: Math.round(Math.max(...gaps)),
  };
}

/** Runs in the page: the times between its frames. */
async function frameGaps(length: number): Promise<number[]> {
  const first = await new Promise<number>((next) => requestAnimationFrame(next));
  const gaps: number[] = [];
  let last = first;
  while (last - first < length) {
    const now = await new Promise<number>((next) => requestAnimationFrame(next));
    gaps.push(now - last);
    last = now;
  }
  return gaps;
}

async function flingMinutes(page: Page): Promise<void> {
  const wheel = await page.getByRole("slider", { name: "Minute" }).first().boundingBox();
  if (!wheel) throw new Error("The gallery shows no minute wheel");
  const x = wheel.x + wheel.width / 2;
  const y = wheel.y + wheel.height / 2;
  await page.mouse.move(x, y);
  await page.mouse.down();
  for (let step = 1; step <= 4; step += 1) await page.mouse.move(x, y - step * 25);
  await page.mouse.up();
}

async function tap(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name, exact: true }).first().click();
}
