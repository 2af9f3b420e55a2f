import { DAY, HOUR } from "../lib/time/durations";
import { nightsOf } from "../server/accountNights";
import { accountNamed } from "../server/world";
import { expect, test } from "./harness";
import { button, openAs, passTime, recordNight, signIn } from "./steps";
import { walkerOf } from "./walker";

test.use({ seed: "livedIn", now: "2026-03-04T09:00" });

test("a day later Jonas records his eleventh night, and his other device shows it", async ({
  page,
  secondPage,
  server,
  look,
}) => {
  await openAs(page, server, "Jonas");
  await expect(page.getByText("Last night", { exact: true })).toBeVisible();
  await passTime(server, DAY, page);
  await recordNight(page, 7);
  await look(page, "the morning");

  const jonas = accountNamed(server.world, "Jonas");
  await expect.poll(() => jonas.nights.size).toBe(11);
  const [night] = nightsOf(jonas);
  expect(night?.endedAt).toMatch(/^2026-03-05/);
  expect((night?.sleepMs ?? 0) / HOUR).toBeGreaterThan(6);
  expect((night?.durationMs ?? 0) / HOUR).toBeCloseTo(7, 1);

  await openAs(secondPage, server, "Jonas", "/history");
  await expect(secondPage.getByText(/Mar 5/).first()).toBeVisible();
});

test("whoever picks Mina on the sign-in page finds her last night whole, its sounds and her check-ins", async ({
  page,
  server,
  look,
}) => {
  await page.goto("/");
  await button(page, "Skip").click();
  await button(page, "Start tonight").click();
  await signIn(page, "Mina");
  await page.getByRole("radio", { name: "Rudu" }).click();
  await expect(page.getByText("1/7")).toBeVisible();

  const walker = walkerOf(page);
  const lastNight = nightsOf(accountNamed(server.world, "Mina"))[0]?.sessionId;
  await walker.go(`/history/${lastNight}`);
  await expect(page.getByText("You fell asleep in 15 min, within the typical 20.")).toBeVisible();
  await expect(page.getByText("Habit link")).toBeVisible();
  await look(page, "last night");
  await walker.go(`/highlight/${lastNight}`);
  await button(page, "Play sound").first().click();
  await expect(button(page, "Stop playback")).toBeVisible();
  await look(page, "highlights");
});
