import type { Page } from "@playwright/test";

import { DAY, HOUR } from "../lib/time/durations";
import { sharedCheckins } from "../server/insights";
import { ledgerOf } from "../server/ledger";
import { addAccount } from "../server/world";
import { testNight } from "../testing/testNight";
import { answerCheckIn } from "./areaSteps";
import { expect, test } from "./harness";
import { button, calls, openAs, passTime, recordNight, uploadNight } from "./steps";

test.use({ seed: "livedIn", now: "2026-03-04T09:00" });

const hint = (page: Page, title: RegExp) => page.getByRole("button", { name: title });

test("a check-in after a night is paid once, shared, and taken back", async ({ page, server, look }) => {
  const ada = addAccount(server.world, { displayName: "Ada" });
  await openAs(page, server, "Ada");
  await recordNight(page);
  await button(page, "Morning check-in · +10 SUP").click();
  await expect(button(page, "Next")).toBeDisabled();
  await answerCheckIn(page);
  await expect(page.getByText("Added · once a day")).toBeVisible();
  await look(page, "done");
  await button(page, "Add").click();
  await expect.poll(() => Object.keys(sharedCheckins(ada).get("2026-03-04") ?? {})).toHaveLength(3);
  // A reload before the device has noted the reply would rightly send the day again.
  const noted = () => page.evaluate((key) => localStorage.getItem(key) ?? "", `zevivu.insights.sent.v1:${ada.id}`);
  await expect.poll(noted).toContain("2026-03-04");

  await page.goto("/check-in");
  await expect(page.getByText("Added · once a day")).toBeVisible();
  expect(ledgerOf(ada).filter(({ source }) => source === "quest_checkin")).toHaveLength(1);
  expect(calls(server, "POST", "/insights/checkins")).toHaveLength(1);
  await button(page, "Set today's plan").click();
  await expect(page).toHaveURL(/bedtime-reminder/);

  await page.goto("/ai-profile");
  await hint(page, /everyone’s nights/).click();
  await expect(page.getByText("Afternoon coffee")).toBeVisible();
  await look(page, "everyone");
  await page.getByRole("switch").click();
  await expect.poll(() => sharedCheckins(ada).size).toBe(0);
});

test("left by the browser's back button on a third morning, the check-in asks one question", async ({
  page,
  server,
}) => {
  const checkInPrompt = { enabled: true, lastDismissed: "2026-03-03", consecutiveDismissals: 2 };
  await openAs(page, server, "guest", "/", {
    "zevivu.home.habits.v1:guest": JSON.stringify({ days: {}, checkInPrompt }),
  });
  await recordNight(page);
  await button(page, "Morning check-in · +10 SUP").click();
  await expect(button(page, "Next")).toBeVisible();
  await page.goBack();
  await expect(button(page, "Next")).toBeHidden();

  await page.goto("/check-in");
  await button(page, "2 out of 5").click();
  await expect(page.getByText("Sign in to earn 10 SUP a day")).toBeVisible();
});

test("an experiment runs over seven mornings to its result", async ({ page, server, look }) => {
  test.slow();
  addAccount(server.world, { displayName: "Ada" });
  const before = [2, 3, 4].map((day) => testNight(`2026-03-0${day}T06:00:00.000Z`, { score: 70, scoreVersion: 2 }));
  for (const night of before) uploadNight(server, "Ada", "good", night);
  await openAs(page, server, "Ada", "/ai-profile");
  await button(page, "💪 Fitness").click();
  await button(page, "🔥 Lose fat").click();
  await expect(page.getByText("3-night avg").first()).toBeVisible();
  await button(page, "🔬 What does research say?").click();
  await look(page, "research");
  await button(page, "💸 What do the fixes cost?").click();
  await page.getByText(/Rough reference/).scrollIntoViewIfNeeded();
  await look(page, "costs");

  await hint(page, /7-night experiments/).click();
  await look(page, "suggestions");
  await button(page, "▶ Start tonight").first().click();
  await expect(page.getByText(/Night 1 is tonight/)).toBeVisible();
  await button(page, "+ Add to my sleep plan").last().click();
  await expect(page.getByText("✓ In your sleep plan").last()).toBeVisible();
  for (let night = 1; night <= 7; night += 1) {
    const kept = night !== 2;
    await passTime(server, DAY, page);
    uploadNight(server, "Ada", "good", { sessionId: `night-${night}`, score: kept ? 76 : 40 });
    await page.reload();
    await expect(page.getByText(`Learning from ${3 + night} nights`)).toBeVisible();
    await hint(page, new RegExp(`Night ${night}/7`)).click();
    if (night === 5) await look(page, "running");
    await button(page, kept ? "👍 Yes" : "👎 No").click();
    await expect(page.getByText("Did you do it last night?").first()).toBeHidden();
  }
  await expect(page.getByText("Score +6 🎉")).toBeVisible();
  await expect(page.getByText("Kept it 6 nights")).toBeVisible();
  await button(page, "Remove").scrollIntoViewIfNeeded();
  await look(page, "result");
  await button(page, "Remove").click();
  await expect(button(page, "Keep")).toBeHidden();

  await button(page, "Make a recipe").click();
  await expect(page).toHaveURL(/recipe-editor\?step=phone/);
  await expect(page.getByRole("dialog")).toBeHidden();
});

test("an experiment that is over waits for the server's nights before it closes", async ({ page, server }) => {
  const ada = addAccount(server.world, { displayName: "Ada" });
  const mornings = [21, 22, 23, 24, 25, 26].map((day) => `2026-02-${day}`);
  for (const [place, day] of mornings.entries()) {
    uploadNight(server, "Ada", "good", testNight(`${day}T06:00:00.000Z`, { score: place < 3 ? 70 : 75 }));
  }
  const adherence = Object.fromEntries(mornings.slice(3).map((day) => [day, "yes"]));
  server.fail({ method: "GET", path: "/nights", delayMs: 1_500, times: 1 });
  await openAs(page, server, "Ada", "/ai-profile", {
    "zevivu.nights.v1": "[]",
    [`zevivu.experiments.v1:${ada.id}`]: JSON.stringify({ active: { id: "coolRoom", start: "2026-02-23", adherence } }),
  });
  await hint(page, /7-night experiments/).click();
  await expect(page.getByText("Score +5 🎉")).toBeVisible();
});

test("a check-in that ends after midnight counts for the new day", async ({ page, server, look }) => {
  const push = { allowed: true, bedtime: true, bedtimeMinutes: 10 };
  await openAs(page, server, "guest", "/check-in", { "zevivu.push.v1": JSON.stringify(push) });
  await button(page, "4 out of 5").click();
  await passTime(server, 15 * HOUR, page);
  for (let step = 0; step < 5; step += 1) await button(page, "Skip").press("Enter");
  await expect(page.getByText("Start winding down at 23:40 tonight.")).toBeVisible();
  await look(page, "wind-down");
  const log = await page.evaluate(() => localStorage.getItem("zevivu.home.habits.v1:guest"));
  expect(JSON.parse(log ?? "")).toMatchObject({ days: { "2026-03-05": { rating: 4, checkedIn: true } } });
});
