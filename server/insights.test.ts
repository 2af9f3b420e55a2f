import type { Population } from "@/lib/insights/population";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { keepNight } from "./accountNights";
import { livedIn } from "./seeds/livedIn";
import { accountNamed, addAccount } from "./world";

const CHECKIN = { day: "2026-03-04", timeZone: "UTC", rating: 3, energy: null, optIn: true };

test("a habit gets its figure once twenty people stand on each side, and loses it when one withdraws", async () => {
  const { world, ask } = testServer(undefined, "2026-03-04T12:00");
  const ada = addAccount(world);
  const people = [ada, ...Array.from({ length: 39 }, () => addAccount(world))];
  for (const [place, account] of people.entries()) {
    const coffee = place % 2 === 0;
    keepNight(world, account, testNight("2026-03-04T07:00:00.000Z", { score: coffee ? 74 : 80 }));
    // A day that is sent again replaces itself.
    await ask(account, "POST /insights/checkins", { ...CHECKIN, answers: { nap: "yes" } });
    await ask(account, "POST /insights/checkins", { ...CHECKIN, answers: { caffeine: coffee ? "yes" : "no" } });
  }
  const population = () => ask<Population>(ada, "GET /insights/population");
  expect(await population()).toMatchObject({ checkins: 40, findings: [{ id: "caffeine", delta: -6, people: 40 }] });

  await ask(ada, "DELETE /insights/me");
  expect(await population()).toMatchObject({ people: 39, findings: [{ delta: null }] });
  const withoutConsent = { ...CHECKIN, answers: {}, optIn: false };
  expect(await ask(ada, "POST /insights/checkins", withoutConsent)).toMatchObject({ status: 400 });
});

test("the lived-in world has findings both ways, and one still collecting", async () => {
  const { world, ask } = testServer(livedIn, "2026-03-04T09:00");
  const { findings } = await ask<Population>(accountNamed(world, "Mina"), "GET /insights/population");
  const delta = (habit: string) => findings.find(({ id }) => id === habit)?.delta;
  expect(delta("caffeine")).toBeLessThanOrEqual(-3);
  expect(delta("exercise")).toBeGreaterThanOrEqual(3);
  expect(delta("water")).toBeNull();
});
