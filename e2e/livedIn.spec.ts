import { DAY, HOUR } from "../lib/time/durations";
import { nightsOf } from "../server/accountNights";
import { accountNamed } from "../server/world";
import { expect, test } from "./harness";
import { openAs, passTime, recordNight } from "./steps";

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
