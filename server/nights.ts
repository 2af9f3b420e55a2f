import { withGivenScore } from "@/lib/night/nightRecord";
import { type EngineNight, SLEEP_EVENT_KINDS } from "@/lib/night/types";
import { isTimeZone } from "@/lib/time/dayKeys";

import { keepNight, nightsOf } from "./accountNights";
import type { Route } from "./http";

type Upload = EngineNight & { score: number; scoreVersion?: unknown };

const PAGE_SIZE = 100;

function isAmount(value: unknown, most = Infinity): value is number {
  return typeof value === "number" && value >= 0 && value <= most;
}

function isCount(value: unknown): boolean {
  return Number.isInteger(value) && isAmount(value);
}

function isNight(value: unknown): value is Upload {
  if (typeof value !== "object" || value === null) return false;
  const night = value as Record<string, unknown>;
  const counts = night.eventCounts as Record<string, unknown> | null | undefined;
  return (
    typeof night.sessionId === "string" &&
    night.captureMode === "microphone" &&
    !Number.isNaN(Date.parse(String(night.startedAt))) &&
    !Number.isNaN(Date.parse(String(night.endedAt))) &&
    isAmount(night.durationMs) &&
    isAmount(night.sleepMs, night.durationMs) &&
    isAmount(night.score, 100) &&
    SLEEP_EVENT_KINDS.every((kind) => counts?.[kind] === undefined || isCount(counts[kind]))
  );
}

export const nightRoutes: Route[] = [
  {
    method: "PUT",
    path: "/nights",
    answer({ body }, world, account) {
      // Rows it can't read are left out: one bad night never holds up the rest.
      const nights = Array.isArray(body.nights) ? body.nights.filter(isNight) : [];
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
