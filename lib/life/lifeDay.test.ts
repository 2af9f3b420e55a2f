import { LIFE_REMINDER_PREFIX } from "@/lib/app/noticePrefixes";
import { hhmm } from "@/lib/time/clockTime";

import { addCaffeine, type CaffeineDrink, emptyCaffeineLog } from "./caffeineLog";
import { generateLifePlan } from "./generateLifePlan";
import type { LifeBlockKind } from "./lifePlan";
import { planLifeReminders } from "./lifeReminders";
import { shiftBlock, shiftLifePlan } from "./lifeSchedule";
import { lifeToday, upcomingRows } from "./lifeToday";
import { dayBoundary } from "./planDay";
import { emptyTracker, type LifeTracker, setMark } from "./lifeTracker";

const at = (day: number, hour: number, minute = 0) => new Date(2025, 1, day, hour, minute);
const { plan } = generateLifePlan({
  sleepGoal: "slow_onset",
  wake: 420,
  bed: 1_380,
  nights: [],
  caffeineLog: [],
  now: at(5, 12),
});
const indexOf = (kind: LifeBlockKind) => plan.blocks.findIndex((block) => block.kind === kind);
const tick = (tracker: LifeTracker, index: number, now: Date) => setMark(tracker, plan, index, { status: "done" }, now);

test("a tick after midnight counts for the day before, and stays with its block when the plan moves", () => {
  const tracker = tick(emptyTracker, indexOf("winddown"), at(5, 1));
  expect(lifeToday(shiftLifePlan(plan, 30), tracker, null, at(4, 23))).toMatchObject({ stamp: "2025-02-04", done: 1 });
  expect(lifeToday(plan, tracker, null, at(5, 2, 30)).done).toBe(0);
});

test.each<[LifeBlockKind, number, string]>([
  ["wake", 15, "02:32"],
  ["wake", 90, "02:32"],
  ["wake", -60, "02:00"],
  ["winddown", -165, "01:25"],
])("the day of a plan whose %s moves by %i minutes turns at night, at %s", (kind, delta, turn) => {
  const blocks = plan.blocks.map((block) => (block.kind === kind ? shiftBlock(block, delta) : block));
  expect(hhmm(dayBoundary({ ...plan, blocks }))).toBe(turn);
});

test("an unfinished today doesn't end the streak, a missed day does", () => {
  const keep = (tracker: LifeTracker, day: number) =>
    plan.blocks.reduce((kept, _, index) => tick(kept, index, at(day, 22)), tracker);
  const tracker = tick([1, 3, 4].reduce(keep, emptyTracker), 0, at(5, 7));
  const { streak, week } = lifeToday(plan, tracker, null, at(5, 8));
  expect(streak).toBe(2);
  expect(week.map(({ kept }) => kept)).toEqual([null, null, true, null, true, true, false]);
});

test("a task is next until half an hour after its time", () => {
  const next = (minute: number) => lifeToday(plan, emptyTracker, null, at(5, 13, minute)).next?.block.time;
  expect([next(0), next(1)]).toEqual(["12:30", "15:00"]);
});

test("the upcoming tasks begin with the next one, and are still three at the end of the day", () => {
  const upcoming = (now: Date) => upcomingRows(plan, lifeToday(plan, emptyTracker, null, now), now);
  expect(upcoming(at(5, 13, 1))[0]?.block.time).toBe("15:00");
  expect(upcoming(at(5, 23, 50))).toHaveLength(3);
});

test.each<[CaffeineDrink, string[]]>([
  ["coffee", ["broken", "waiting"]],
  ["tea", ["kept", "waiting"]],
])("%s between the two cut-offs leaves them %j", (drink, rules) => {
  const log = addCaffeine(emptyCaffeineLog, drink, "m", at(5, 14), at(5, 14));
  expect(lifeToday(plan, emptyTracker, log, at(5, 14, 30)).rows.flatMap(({ rule }) => rule ?? [])).toEqual(rules);
});

describe("reminders", () => {
  const on = { ...emptyTracker, reminders: true };
  const planned = (...given: Parameters<typeof planLifeReminders>) =>
    planLifeReminders(...given).map(({ identifier }) => identifier.replace(`${LIFE_REMINDER_PREFIX}2025-02-`, ""));

  test("cover the key blocks of two days, without one that any plan has marked", () => {
    const twin = { ...plan, sleepGoal: "irregular" as const };
    expect(planned([twin, plan], tick(on, indexOf("exercise"), at(5, 13)), at(5, 13), false)).toEqual([
      "05T19:30.dinner",
      "06T07:10.sunlight",
      "06T13:00.caffeine_cutoff",
      "06T17:00.exercise",
      "06T19:30.dinner",
      "07T07:10.sunlight",
      "07T13:00.caffeine_cutoff",
    ]);
  });

  test("are at most eight a day, and none during a night", () => {
    const all = { ...on, allReminders: true };
    expect(planned([plan], all, at(5, 6), false).filter((id) => id.startsWith("06"))).toHaveLength(8);
    expect(planned([plan], all, at(5, 6), true)).toEqual([]);
  });
});
