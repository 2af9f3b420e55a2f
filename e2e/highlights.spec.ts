import { readFileSync } from "node:fs";
import path from "node:path";

import config from "../playwright.config";
import { writeBedroomWav } from "../scripts/engine/bedroom";
import { expect, test } from "./harness";
import { button, openAs } from "./steps";

const BEDROOM = path.resolve("dist/highlights.wav");
const browser = config.use?.launchOptions;

test.use({
  launchOptions: { ...browser, args: [...(browser?.args ?? []), `--use-file-for-fake-audio-capture=${BEDROOM}`] },
});

test.beforeAll(() => writeBedroomWav(BEDROOM, 60));

/** Runs in the page: how loud a video's sound gets. */
async function loudestOf(base64: string): Promise<number> {
  const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
  const sound = await new AudioContext().decodeAudioData(bytes.buffer);
  return sound.getChannelData(0).reduce((loudest, sample) => Math.max(loudest, sample), 0);
}

test("what was heard at night is played in the morning, and saved as a video", async ({ page, server, look }) => {
  test.slow();
  const stored = { "zevivu.sleep-lab.v2": '{"highlights":true}', "desk.night-minutes": "30" };
  await openAs(page, server, "guest", "/sleep", stored);
  await button(page, "Start sleep").click();
  for (const name of [/^Snore [1-9]/, /^Sound [1-9]/]) {
    await expect(page.getByRole("img", { name })).toBeVisible({ timeout: 45_000 });
  }
  await button(page, "End sleep").click();
  await button(page, "End and save").click();
  await expect(page).toHaveURL(/night-summary/);

  // Within the running app: one that has just started doesn't know the switch yet.
  await page.evaluate(
    (link) => {
      history.pushState(null, "", link);
      dispatchEvent(new PopStateEvent("popstate"));
    },
    `/highlight/${new URL(page.url()).searchParams.get("id")}`,
  );
  await expect(page.getByText(/^Last 7 days · [23] clips$/)).toBeVisible();

  // One press selects another clip and plays it to its end. A cough has ended before a slow machine looks twice.
  await Promise.all([
    page.waitForFunction(() => document.querySelector('[aria-label="Stop playback"]')),
    button(page, "Play sound").last().click(),
  ]);
  await look(page, "playing");
  await expect(button(page, "Stop playback")).toBeHidden({ timeout: 20_000 });

  await page.getByRole("button", { name: /^01/ }).click();
  const [video] = await Promise.all([page.waitForEvent("download"), button(page, "Create funny video").click()]);
  await expect(page.getByText("Saved to your downloads")).toBeVisible();
  expect(await page.evaluate(loudestOf, readFileSync(await video.path(), "base64"))).toBeGreaterThan(0.01);

  // Without a sound output, a browser never answers.
  await page.evaluate(() => (AudioContext.prototype.resume = () => new Promise(() => {})));
  await button(page, "Got it").click();
  await button(page, "Create funny video").click();
  await expect(page.getByText("Could not save this video. Please try again.")).toBeVisible();
});
