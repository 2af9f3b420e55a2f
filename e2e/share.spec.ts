import { nightsOnPhone } from "../server/samplePhones";
import { accountNamed } from "../server/world";
import { saveImage } from "./areaSteps";
import { expect, test } from "./harness";
import { button, openAs } from "./steps";

test.use({ seed: "livedIn", now: "2026-03-04T09:00" });

test("a night and its reading are saved whole, and shared with the night's score", async ({ page, server }) => {
  const [night] = nightsOnPhone(accountNamed(server.world, "Mina"));
  await openAs(page, server, "Mina", `/history/${night?.sessionId}`);
  await page
    .getByRole("button", { name: /^Share/ })
    .first()
    .click();
  await expect(page.getByText("@Mina")).toBeVisible();
  const named = await saveImage(page, "share-night");

  await page.getByRole("switch", { name: "Show my name" }).click();
  await expect(page.getByText("@Mina")).toBeHidden();
  expect((await saveImage(page, "share-night-nameless")).height).toBeLessThan(named.height);

  await button(page, "Share").last().click();
  await expect(page.getByRole("dialog")).toContainText(`I scored ${night?.score}/100`);
  await button(page, "Got it").click();

  await page.getByRole("tab", { name: "AI analysis" }).click();
  await expect(page.getByText(/^Analysis ready · \d+ findings/)).toBeVisible();
  await saveImage(page, "share-reading");
});

test("a week, a month and a year are saved, and a period without nights can't be", async ({ page, server }) => {
  await openAs(page, server, "Mina", "/weekly-review");
  await page.getByRole("button", { name: /^Share/ }).click();
  await expect(page.getByText("7/7").first()).toBeVisible();
  await saveImage(page, "share-week");

  for (const [period, records] of [
    ["month", "Best week"],
    ["year", "Longest streak"],
  ] as const) {
    await page.goto(`/share-review?period=${period}&offset=-1`);
    await expect(page.getByText(records)).toBeVisible();
    await saveImage(page, `share-${period}`);
  }

  await page.goto("/share-review?period=year&offset=-5");
  await expect(page.getByText("No nights recorded in this period yet.")).toBeVisible();
  await expect(button(page, "Save")).toBeDisabled();
});
