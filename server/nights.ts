import { isPastSpan } from "@/lib/health/valueRules";
import * as json from "@/lib/json/readers";
import { withGivenScore } from "@/lib/night/nightRecord";
import { isTimeZone } from "@/lib/time/dayKeys";
import { MINUTE } from "@/lib/time/durations";

import { keepNights, nightsOf } from "./accountNights";
import { checked } from "./body";
import type { Route } from "./http";

const PAGE_SIZE = 100;

const amount = json.between(0, Infinity);

const NIGHT_FIELDS = {
  sessionId: json.string,
  captureMode: json.oneOf(["microphone"]),
  summaryVersion: json.optional(json.string),
  startedAt: json.instant,
  endedAt: json.instant,
  durationMs: amount,
  sleepMs: amount,
  score: json.between(0, 100),
  scoreVersion: json.unknown,
  quietRatio: json.optional(json.number),
  snoreMs: json.optional(json.number),
  eventCounts: json.optional(json.record(json.count)),
  recovered: json.flag,
};

const readNight = json.object(NIGHT_FIELDS);

type Upload = json.Read<typeof readNight>;

/** `shadowDiff` tells how the engine does, and nothing here needs it. */
const UPLOADED = new Set([...Object.keys(NIGHT_FIELDS), "shadowDiff"]);
/** A real server refuses a call with any other field. */
const readRows = json.list(json.where(json.fieldsOf, (row) => Object.keys(row).every((name) => UPLOADED.has(name))));

/** It is over, and nobody recorded longer than it lasted, or slept longer than that. */
function isPossible({ startedAt, endedAt, durationMs, sleepMs }: Upload, now: number): boolean {
  const spanMs = Date.parse(endedAt) - Date.parse(startedAt);
  return isPastSpan({ start: startedAt, end: endedAt }, now) && sleepMs <= durationMs && durationMs <= spanMs + MINUTE;
}

// Rows it can't read or believe are left out: one bad night never holds up the rest.
const readUploads = (now: number) => json.goodRows(json.where(readNight, (night) => isPossible(night, now)));

export const nightRoutes: Route[] = [
  {
    method: "PUT",
    path: "/nights",
    answer({ body }, world, account) {
      const nights = readUploads(world.now().getTime())(checked(body.nights, readRows));
      const { timeZone } = body;
      if (isTimeZone(timeZone)) account.timeZone = timeZone;
      keepNights(
        world,
        account,
        nights.map((night) => withGivenScore(night, night)),
      );
      return { saved: nights.length };
    },
  },
  {
    method: "GET",
    path: "/nights",
    answer({ query }, _world, account) {
      const nights = nightsOf(account);
      const after = query.get("after");
      const start = after ? nights.findIndex((night) => night.sessionId === after) + 1 : 0;
      const page = nights.slice(start, start + PAGE_SIZE);
      const more = start + PAGE_SIZE < nights.length;
      return { nights: page.map(readNight), nextCursor: more ? (page.at(-1)?.sessionId ?? null) : null };
    },
  },
];
