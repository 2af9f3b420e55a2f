import * as json from "@/lib/json/readers";
import { withGivenScore } from "@/lib/night/nightRecord";
import { isTimeZone } from "@/lib/time/dayKeys";

import { keepNight, nightsOf } from "./accountNights";
import { checked } from "./body";
import type { Route } from "./http";

const PAGE_SIZE = 100;

const amount = json.between(0, Infinity);

const readUpload = json.object({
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
});

// Rows it can't read are left out: one bad night never holds up the rest.
const readUploads = json.goodRows(json.where(readUpload, ({ sleepMs, durationMs }) => sleepMs <= durationMs));

export const nightRoutes: Route[] = [
  {
    method: "PUT",
    path: "/nights",
    answer({ body }, world, account) {
      const nights = checked(body.nights, readUploads);
      if (isTimeZone(body.timeZone)) account.timeZone = body.timeZone;
      for (const night of nights) keepNight(world, account, withGivenScore(night, night));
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
      return { nights: page, nextCursor: more ? (page.at(-1)?.sessionId ?? null) : null };
    },
  },
];
