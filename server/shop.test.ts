import type { Progress } from "@/lib/sup/types";
import { DAY } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { keepNight } from "./accountNights";
import { moveClock } from "./clock";
import { balanceOf, book } from "./ledger";
import { addAccount } from "./world";

const timeZone = "Asia/Seoul";

/** Ada slept on the given mornings of March in Seoul, where it is now the 28th. */
function shopper(mornings: number[]) {
  const { world, ask } = testServer(undefined, "2026-03-28T03:00Z");
  const ada = addAccount(world, { timeZone });
  for (const day of mornings) keepNight(world, ada, testNight(`2026-03-${day}T07:00+09:00`, { sessionId: `n${day}` }));
  return {
    world,
    ada,
    buy: (item: string) => ask(ada, "POST /sup/shop/buy", { item }),
    fill: (day: string) => ask<Progress>(ada, "POST /sup/shop/use", { item: "streak_makeup", day, timeZone }),
    erase: (sessionId: string) => ask(ada, "POST /sup/shop/use", { item: "night_erase", sessionId }),
  };
}

test("a make-up card fills one missed day, and a refusal costs no card", async () => {
  const { buy, fill } = shopper([22, 23, 24, 26, 27]);
  expect(await fill("2026-03-25")).toMatchObject({ code: "card_none" });
  expect(await buy("streak_makeup")).toMatchObject({ balance: 40 });
  expect(await buy("streak_makeup")).toMatchObject({ code: "sup_insufficient" });
  for (const day of ["2026-03-28", "2026-03-26", "2026-03-21"]) {
    expect(await fill(day)).toMatchObject({ code: "card_day_invalid" });
  }
  expect((await fill("2026-03-25")).streak).toMatchObject({ covered: ["2026-03-25"], current: 6 });
  expect(await fill("2026-03-25")).toMatchObject({ code: "card_day_invalid" });
});

test("two nights a month can be erased, each once", async () => {
  const { world, ada, buy, erase } = shopper([25, 26, 27]);
  book(world, ada, "adjustment", "gift", 240);
  for (let card = 0; card < 3; card += 1) await buy("night_erase");
  expect(balanceOf(ada)).toBe(0);
  await erase("n25");
  expect(await erase("n25")).toMatchObject({ code: "card_night_invalid" });
  expect(await erase("not uploaded")).toMatchObject({ code: "card_night_invalid" });
  await erase("n26");
  expect(await erase("n27")).toMatchObject({ code: "card_limit" });
  moveClock(world, 4 * DAY);
  expect(await erase("n27")).toMatchObject({ items: [{}, { owned: 0, usedThisMonth: 1 }] });
});
