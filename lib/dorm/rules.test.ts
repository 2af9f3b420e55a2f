import { HOUR, MINUTE } from "@/lib/time/durations";

import { defaultDormTab, rankBy, sleepParts, tonightRows } from "./boardRules";
import { dormCodeFromText } from "./dormCode";
import { dormPosterCaption, onTrackCount } from "./posterRules";
import { readDorm, readMethods } from "./readers";
import { cardOffer, selfInBed } from "./rules";
import { shade, sleeperFor } from "./sleeper";
import type { TonightRow, WeekRow } from "./types";

const NOW = Date.parse("2026-03-04T08:00Z");
const ago = (ms: number) => new Date(NOW - ms).toISOString();
const dormWith = (fields: object) =>
  readDorm({
    id: "d",
    inviteCode: "ABCD2345",
    members: [{ id: "a" }, { id: "b" }],
    cheers: [],
    season: {},
    you: {},
    ...fields,
  });

test.each([
  ["ab1cd-ef23456", "ABCDEF23"],
  ["Join me! https://zevivu.example/d/abcd2345?from=HJK23456", "ABCD2345"],
  ["zevivu://dorm/join?from=HJK23456&code=abcd2345", "ABCD2345"],
  ["ab12-cd34", "AB2CD34"],
])("the code in %s", (text, code) => expect(dormCodeFromText(text)).toBe(code));

test("a recording keeps the user in bed for twelve hours", () => {
  const starts = [ago(12 * HOUR), ago(12 * HOUR + 1), ago(-MINUTE), ago(-MINUTE - 1), "soon", null];
  expect(starts.map((start) => selfInBed(start, NOW))).toEqual([true, false, true, false, false, false]);
});

test.each([
  ["open", 36 * HOUR, 1, 25 * HOUR],
  [null, 36 * HOUR + 1, 1, 25 * HOUR],
  ["shared", HOUR, 0, 23 * HOUR],
  [null, HOUR, 0, 25 * HOUR],
])("a night card's offer is %s (case %#)", (offer, nightAge, cardsLeft, cardAge) => {
  const cards = [{ id: "c", from: "a", caption: "quiet_night", you: true, at: ago(cardAge) }];
  expect(cardOffer(dormWith({ cards, you: { cardsLeft } }), ago(nightAge), NOW)).toBe(offer);
});

test("the hour picks the first board, and time asleep is rounded to five minutes", () => {
  expect([3, 4, 11, 12, 17, 18].map(defaultDormTab)).toEqual([
    "tonight",
    "morning",
    "morning",
    "week",
    "week",
    "tonight",
  ]);
  expect(sleepParts(7 * HOUR + 57.5 * MINUTE)).toEqual({ hours: 8, minutes: 0 });
});

test("the user's own evening lies over the server's, and comes first", () => {
  const row = (name: string, state: TonightRow["state"]): TonightRow => ({
    id: name,
    name,
    you: name === "Me",
    state,
    since: null,
  });
  const rows = [row("Al", "done"), row("Cy", "ready"), row("Me", "done"), row("Bo", "tracking")];
  const recording = tonightRows(rows, { recordingSince: ago(13 * MINUTE), readyAt: null });
  expect(recording.map(({ name }) => name)).toEqual(["Me", "Bo", "Cy", "Al"]);
  expect(recording[0]).toMatchObject({ state: "tracking", since: ago(20 * MINUTE) });
  expect(tonightRows(rows, { recordingSince: null, readyAt: ago(0) })[0]?.state).toBe("done");
});

test("equal values share a place, and who has too few nights gets none", () => {
  const rest = {
    you: false,
    sleepMs: null,
    regularity: null,
    composite: null,
    duration: null,
    nights: 3,
    best: false,
    gain: null,
  };
  const rows = [99, 70, 80, 80].map((score, rank): WeekRow => ({
    ...rest,
    id: `${rank}`,
    name: "",
    score,
    rank,
    qualified: rank > 0,
  }));
  expect(rankBy(rows, "score").map(({ row, place }) => `${row.id}:${place}`)).toEqual(["2:1", "3:1", "1:3", "0:null"]);
  expect(rankBy(rows, "overall").map(({ place }) => place)).toEqual([1, 2, 3, null]);
});

test.each([
  [{ season: { done: 0 } }, { key: "dmxShareMessage", code: "ABCD2345" }],
  [{ season: { done: 3, needed: 10 } }, { key: "dpxCaptionSeason", value1: "3/10" }],
  [{ capacity: 2 }, { key: "dpxCaptionSeason", code: null }],
  [{ season: { complete: true, ended: true, reward: 100 } }, { key: "dpxCaptionResult", value1: "100" }],
])("the poster of %j", (fields, caption) => expect(dormPosterCaption(dormWith(fields))).toMatchObject(caption));

test("a day whose night is already counted can't bring another", () => {
  const { members, season } = dormWith({
    members: [
      { id: "a", nights: 3 },
      { id: "b", nights: 3, today: true },
    ],
    season: { goal: 5, daysLeft: 2 },
  });
  expect(onTrackCount(members, season)).toEqual({ onTrack: 1, total: 2 });
});

test("a sleeper's look follows from the id", () => {
  expect(sleeperFor({ id: "abc", buddyId: null, companion: null })).toEqual({
    key: "abc",
    buddy: "radad",
    blanket: "#F2A7C3",
  });
  expect([shade("#B79CE0", 0.35), shade("#B79CE0", -0.15)]).toEqual(["#d0bfeb", "#9c85be"]);
});

test("only a measured method carries a gain", () => {
  const methods = [
    { memberId: 1, recipeId: "r" },
    { memberId: "a", recipeId: "r", source: "other", delta: 4 },
  ];
  expect(readMethods(methods)).toEqual([{ memberId: "a", name: "", recipeId: "r", source: "using", delta: null }]);
});
