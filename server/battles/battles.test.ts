import type { Battle, BattleDetail, BattleEntry } from "@/lib/battle/types";
import type { Boxes } from "@/lib/companion/collectibles";
import { DAY, HOUR, WEEK } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { keepNight } from "../accountNights";
import { setClock } from "../clock";
import { balanceOf, book } from "../ledger";
import { livedIn } from "../seeds/livedIn";
import { type Account, addAccount } from "../world";
import { announceBattle, cancelBattle } from "./contests";

const START = new Date("2026-03-02T18:00").getTime();
const END = START + WEEK;

function cup() {
  const { world, ask } = testServer(undefined, "2026-03-02T12:00");
  const contest = announceBattle(world, {
    id: "cup",
    startsAt: START,
    endsAt: END,
    rewardSpots: 1,
    entryCost: 50,
    content: {},
  });
  const join = (account: Account) => ask(account, "POST /battles/cup/join");
  const person = (displayName: string, sup = 60) => {
    const account = addAccount(world, { displayName });
    book(world, account, "sleep", "start", sup);
    return account;
  };
  return {
    world,
    join,
    cancel: () => cancelBattle(world, contest),
    person,
    async entrant(name: string) {
      const account = person(name);
      await join(account);
      return account;
    },
    /** One night after another, from the evening of a day of the battle on. */
    sleep(account: Account, firstDay: number, ...scores: number[]) {
      for (const [place, score] of scores.entries()) {
        const start = START + (firstDay + place) * DAY + 5 * HOUR;
        const night = { sessionId: `${start}-${score}`, startedAt: new Date(start).toISOString(), score };
        keepNight(world, account, testNight(new Date(start + 8 * HOUR).toISOString(), night));
      }
    },
    detail: () => ask<BattleDetail>(null, "GET /battles/cup"),
    entry: (account: Account) => ask<BattleEntry>(account, "GET /battles/cup/me"),
    boxes: async (account: Account) => (await ask<Boxes>(account, "GET /boxes?timeZone=UTC")).boxes,
  };
}

test("an entry is paid once, and refused without the SUP or on the last day", async () => {
  const { world, join, person, detail } = cup();
  const [ada, poor, late] = [person("Ada"), person("Poor", 49), person("Late")];
  expect([await join(ada), await join(ada)]).toEqual([{}, {}]);
  expect(await join(poor)).toMatchObject({ status: 402 });
  setClock(world, END - DAY);
  expect(await join(late)).toMatchObject({ status: 409 });
  expect(await join(ada)).toEqual({});
  expect([ada, poor, late].map((account) => balanceOf(account))).toEqual([10, 49, 60]);
  expect((await detail()).battle).toMatchObject({ phase: "closing", entrants: 1 });
});

test("each day's best night counts, if it began in the battle and after joining", async () => {
  const { world, entrant, sleep, entry } = cup();
  setClock(world, START + DAY);
  const ada = await entrant("Ada");
  sleep(ada, 0, 99);
  expect(await entry(ada)).toMatchObject({ joined: true, rank: null, total: 0 });
  sleep(ada, 1, 60, 70);
  sleep(ada, 1, 80);
  sleep(ada, 7, 99);
  expect(await entry(ada)).toMatchObject({ rank: 1, total: 150, nights: 2 });
});

test("a tie goes to more nights, then to the earlier entry", async () => {
  const { world, entrant, sleep, detail } = cup();
  setClock(world, START - HOUR);
  const second = await entrant("Second");
  setClock(world, START - 2 * HOUR);
  const [first, steady] = [await entrant("First"), await entrant("Steady")];
  sleep(second, 0, 90);
  sleep(first, 0, 90);
  sleep(steady, 0, 40, 50);
  expect((await detail()).leaders.map(({ name }) => name)).toEqual(["Steady", "First", "Second"]);
});

test("boxes go to the top and the most improved when the results lock, and later nights change nothing", async () => {
  const { world, entrant, sleep, entry, detail, boxes } = cup();
  const [best, riser, rival] = [await entrant("Best"), await entrant("Riser"), await entrant("Rival")];
  sleep(riser, -3, 50, 50, 50, 60, 60, 60);
  sleep(rival, -2, 10, 10, 80, 80, 80);
  setClock(world, END + 11 * HOUR);
  sleep(best, 0, 90, 90, 90);
  expect(await entry(best)).toMatchObject({ rank: 1, won: false });
  expect((await detail()).improved).toMatchObject({ name: "Riser", gain: 10 });

  setClock(world, END + 12 * HOUR);
  expect((await detail()).battle.status).toBe("settled");
  sleep(rival, 3, 99);
  expect(await entry(best)).toMatchObject({ rank: 1, won: true, improved: false });
  expect(await entry(riser)).toMatchObject({ won: false, improved: true, improvement: 10 });
  for (const winner of [best, riser])
    expect(await boxes(winner)).toMatchObject([{ source: "battle", status: "sealed" }]);
  expect(await boxes(rival)).toEqual([]);
});

test("a cancelled battle gives the fee back once, takes no entry and awards no box", async () => {
  const { world, entrant, sleep, cancel, join, detail, boxes } = cup();
  const [ada, leaving] = [await entrant("Ada"), await entrant("Leaving")];
  sleep(ada, 0, 90);
  leaving.deletion = "pending";
  const before = balanceOf(ada);
  cancel();
  cancel();
  expect(balanceOf(ada)).toBe(before + 50);
  expect(balanceOf(leaving)).toBe(60);
  expect(await join(ada)).toMatchObject({ status: 409 });
  setClock(world, END + DAY);
  expect(await detail()).toMatchObject({ battle: { status: "cancelled", phase: "ended" }, leaders: [] });
  expect(await boxes(ada)).toEqual([]);
});

test.each(["2026-03-04T09:00", "2026-03-29T03:30", "2026-12-26T23:00"])(
  "at %s the lived-in world has a running battle and a settled one",
  async (now) => {
    const { battles } = await testServer(livedIn, now).ask<{ battles: Battle[] }>(null, "GET /battles");
    expect(battles).toMatchObject([{ phase: "open", entrants: 60 }, { status: "settled" }]);
  },
);
