import type { Dorm, DormSleep } from "@/lib/dorm/types";
import type { SleepSummary } from "@/lib/night/types";
import type { SupSummary } from "@/lib/sup/types";
import { DAY, HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { keepNight } from "../accountNights";
import { keepChallenges } from "../challenges";
import { moveClock } from "../clock";
import { inviteCodeOf } from "../inviteCode";
import { ledgerOf } from "../ledger";
import { MINAS_DORM } from "../seeds/dorms";
import { livedIn } from "../seeds/livedIn";
import { type Account, accountNamed, addAccount } from "../world";

const paid = (account: Account) =>
  ledgerOf(account)
    .flatMap(({ source }) => (source.startsWith("dorm_") ? [source] : []))
    .sort();

/** Ada's dorm, which the others join by her link early on a Monday. */
async function dormOf(...names: string[]) {
  const { world, ask } = testServer(undefined, "2026-03-02T07:00Z");
  const person = (displayName: string) => addAccount(world, { displayName, timeZone: "UTC" });
  const ada = person("Ada");
  const preset = { name: "moonlight", task: "five_of_seven_7h", timeZone: "UTC" };
  const { id, inviteCode: code } = (await ask<{ dorm: Dorm }>(ada, "POST /dorms", preset)).dorm;
  for (const name of names) await ask(person(name), "POST /dorms/join", { code, from: inviteCodeOf(ada) });
  const named = (name: string) => accountNamed(world, name);
  const wake = (name: string, change: Partial<SleepSummary> = {}) => {
    const end = world.now();
    const startedAt = new Date(end.getTime() - 8 * HOUR).toISOString();
    const night = testNight(end.toISOString(), {
      sessionId: end.toISOString(),
      startedAt,
      sleepMs: 7.5 * HOUR,
      score: 80,
      ...change,
    });
    keepNight(world, named(name), night);
    return night;
  };
  const mine = async (who = ada) => (await ask<{ dorm: Dorm }>(who, "GET /dorms/me")).dorm;
  return { world, ask, ada, person, named, wake, mine, code, path: `/dorms/${id}` };
}

test("somebody outside gets nothing of a dorm, and a roommate none of the head's powers", async () => {
  const { ask, ada, person, named, path, code } = await dormOf("Bo");
  const eve = person("Eve");
  const requests = [
    "GET sleep",
    "GET methods",
    "DELETE cards/1",
    ..."leave remove transfer season cheers cards invite".split(" ").map((rest) => `POST ${rest}`),
  ];
  for (const request of requests) {
    expect(await ask(eve, request.replace(" ", ` ${path}/`), { userId: ada.id })).toEqual({
      status: 404,
      code: "dorm_not_found",
    });
  }
  expect(await ask(eve, "GET /dorms/me")).toEqual({ dorm: null });
  expect(JSON.stringify(await ask(eve, `GET /dorms/invite/${code}`))).not.toContain("Ada");
  for (const rest of ["remove", "transfer", "season", "invite"]) {
    expect(await ask(named("Bo"), `POST ${path}/${rest}`, { userId: ada.id })).toMatchObject({
      code: "dorm_owner_only",
    });
  }
});

test("a removed member needs a new code, the old one dies, and the earliest roommate follows the head", async () => {
  const { ask, ada, named, mine, path, code } = await dormOf("Bo", "Cy");
  const bo = named("Bo");
  await ask(ada, `POST ${path}/remove`, { userId: bo.id });
  expect(await ask(bo, "POST /dorms/join", { code })).toMatchObject({ code: "dorm_removed" });
  const { inviteCode } = await ask(ada, `POST ${path}/invite`);
  expect(await ask(bo, "POST /dorms/join", { code })).toMatchObject({ code: "dorm_code_invalid" });
  await ask(bo, "POST /dorms/join", { code: inviteCode });
  await ask(ada, `POST ${path}/leave`);
  expect((await mine(bo)).members).toMatchObject([
    { name: "Cy", owner: true },
    { name: "Bo", owner: false },
  ]);
});

test("the tenth finds no bed", async () => {
  const { ask, person, code } = await dormOf(..."BCDEFGHI");
  expect(await ask(person("J"), "POST /dorms/join", { code })).toMatchObject({ code: "dorm_full" });
});

test("three cheers and one card a day, also when the card is taken back", async () => {
  const { world, ask, ada, named, wake, mine, path } = await dormOf("Bo");
  const cheer = () => ask(ada, `POST ${path}/cheers`, { cheer: "proud" });
  const card = { sessionId: wake("Ada").sessionId, caption: "quiet_night" };
  await Promise.all([cheer(), cheer(), cheer(), ask(ada, `POST ${path}/cards`, card)]);
  expect(await cheer()).toMatchObject({ code: "dorm_cheer_limit" });
  const takeBack = `DELETE ${path}/cards/${(await mine()).cards[0]?.id}`;
  expect(await ask(named("Bo"), takeBack)).toMatchObject({ status: 404 });
  expect(await ask(ada, takeBack)).toMatchObject({ dorm: { cards: [] } });
  expect(await ask(ada, `POST ${path}/cards`, card)).toMatchObject({ code: "dorm_card_limit" });
  moveClock(world, 37 * HOUR);
  expect(await ask(ada, `POST ${path}/cards`, card)).toMatchObject({ code: "dorm_night_not_found" });
  expect((await mine()).you).toMatchObject({ cheersLeft: 3, cardsLeft: 1 });
});

test("presence hides the exact time, and ends with its night or after twelve hours", async () => {
  const { world, ask, ada, named, wake, path } = await dormOf("Bo");
  const tonight = async () => (await ask<DormSleep>(ada, `GET ${path}/sleep`)).tonight.members;
  moveClock(world, 15.5 * HOUR);
  for (const who of [ada, named("Bo")]) await ask(who, "POST /dorms/presence", { startedAt: "2026-03-02T22:27:00Z" });
  expect((await tonight())[1]).toMatchObject({ state: "tracking", since: "2026-03-02T22:20:00.000Z" });
  moveClock(world, 8 * HOUR);
  wake("Bo");
  expect(await tonight()).toMatchObject([{ state: "tracking" }, { state: "done" }]);
  moveClock(world, 12 * HOUR);
  expect(await tonight()).toMatchObject([{ state: "not_yet" }, { state: "not_yet" }]);
});

test("a week of nights completes the season, ranks the dorm and pays each reward once", async () => {
  const { world, ask, ada, named, wake, mine, path } = await dormOf("Bo", "Cy", "Di");
  for (let day = 1; day <= 6; day += 1) {
    expect((await mine()).season.complete).toBe(false);
    moveClock(world, DAY);
    wake("Ada", { score: 90 });
    wake("Bo", { score: 90 });
    wake("Cy", { score: 70 });
    wake("Di", day === 2 ? { sleepMs: 6 * HOUR } : {});
  }
  expect((await mine()).season).toMatchObject({ done: 20, needed: 20, complete: true, rewarded: true, ended: false });
  expect(await ask(ada, `POST ${path}/season`)).toMatchObject({ code: "dorm_season_running" });

  moveClock(world, 2 * DAY);
  await ask(ada, `POST ${path}/remove`, { userId: named("Bo").id });
  const { lastWeek, history } = await ask<DormSleep>(ada, `GET ${path}/sleep`);
  expect(lastWeek?.rows.map(({ name, rank, composite }) => [name, rank, composite])).toEqual([
    ["Ada", 1, 95],
    ["Bo", 1, 95],
    ["Di", 3, 89],
    ["Cy", 4, 85],
  ]);
  expect(history).toEqual([{ start: "2026-03-02", best: [{ name: "Ada" }, { name: "Bo" }] }]);
  const { dormQuests } = await ask<SupSummary>(ada, "GET /sup");
  expect(dormQuests).toMatchObject({
    invite: { waiting: 0, paid: 3 },
    members: { paid: true },
    champion: { wonLastWeek: true },
  });
  expect(paid(named("Cy"))).toEqual(["dorm_champion", "dorm_complete", "dorm_members"]);
  expect(await ask(ada, `POST ${path}/season`)).toMatchObject({
    dorm: { season: { number: 2, done: 0, daysLeft: 7 } },
  });
});

test("the challenge quest pays once everybody has finished, and a dorm of one earns nothing", async () => {
  for (const names of [["Bo"], []]) {
    const { world, ask, ada, named, wake } = await dormOf(...names);
    const profile = { enrolledDays: 7, enrolledAt: world.now().toISOString(), challengeTimeZone: "UTC" };
    for (const name of ["Ada", ...names]) keepChallenges(world, Object.assign(named(name), { profile }));
    for (let day = 1; day <= 8; day += 1) {
      moveClock(world, DAY);
      for (const name of ["Ada", ...names]) wake(name);
    }
    await ask(ada, "GET /sup");
    expect(paid(ada)).toEqual(names.length ? ["dorm_challenge", "dorm_champion", "dorm_complete", "dorm_invite"] : []);
  }
});

test("in the lived-in world Mina's dorm of six is in mid-season, and Jonas has none", async () => {
  const { world, ask } = testServer(livedIn, "2026-03-04T21:00");
  const { dorm } = await ask<{ dorm: Dorm }>(accountNamed(world, "Mina"), "GET /dorms/me");
  expect(dorm).toMatchObject({ id: MINAS_DORM.id, season: { needed: 30, complete: false, daysLeft: 4 } });
  expect(await ask(accountNamed(world, "Jonas"), "GET /dorms/me")).toEqual({ dorm: null });
});
