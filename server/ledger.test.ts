import { QUEST_HIGHLIGHT_SUP } from "@/lib/challenge/questRules";
import type { SupSummary } from "@/lib/sup/types";
import { DAY, WEEK } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { keepNight } from "./accountNights";
import { moveClock } from "./clock";
import { Refusal } from "./http";
import { balanceOf, book, isBooked, pay, spend } from "./ledger";
import { addAccount } from "./world";

const refusal = new Refusal(409, "sup_insufficient");

test("an occasion is paid once, and the wallet is the sum of its bookings", async () => {
  const { world, ask } = testServer();
  const ada = addAccount(world);
  const claim = () => ask<SupSummary>(ada, "POST /sup/quests", { timeZone: "Asia/Seoul", checkin: true });
  await claim();
  expect(await claim()).toMatchObject({ balance: 10, weekBalance: 10 });

  moveClock(world, WEEK + 1);
  book(world, ada, "campaign_reward", "march", 7);
  const { balance, weekBalance, entries } = await claim();
  expect([balance, weekBalance, entries.map(({ amount }) => amount)]).toEqual([27, 17, [10, 7, 10]]);
  expect(await ask(ada, "POST /sup/quests", { timeZone: "Mars" })).toEqual({ status: 400, code: "bad_request" });
});

test("saved highlights are paid once a day", async () => {
  const { world, ask } = testServer();
  const ada = addAccount(world);
  const claim = () => ask<SupSummary>(ada, "POST /sup/quests", { timeZone: "Asia/Seoul", highlight: true });
  await claim();
  expect(await claim()).toMatchObject({ balance: QUEST_HIGHLIGHT_SUP });
});

test("a night that was sent days later is paid for its own day", async () => {
  const { world, ask } = testServer();
  const ada = addAccount(world, { timeZone: "UTC" });
  const night = testNight(world.now().toISOString());
  moveClock(world, 2 * DAY);
  keepNight(world, ada, night);
  await ask(ada, "POST /sup/quests", { timeZone: "UTC" });
  expect(isBooked(ada, "quest_sleep", night.endedAt.slice(0, 10))).toBe(true);
});

test("spending never overdraws, and charges a named occasion once", () => {
  const { world } = testServer();
  const ada = addAccount(world);
  pay(world, ada, "app_experience", "first");
  const enter = () => spend(world, ada, { source: "battle_entry", price: 50, occasion: "spring", refusal });
  const buy = () => spend(world, ada, { source: "shop_purchase", price: 60, refusal });
  expect([enter(), buy(), buy(), enter()]).toEqual([true, true, true, false]);
  expect(buy).toThrow(refusal);
  expect(balanceOf(ada)).toBe(30);
});
