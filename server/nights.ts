import { type Route } from "./http";
import type { StoredNight } from "./world";

const PAGE_SIZE = 100;
const KINDS = ["snore", "cough", "talk", "movement", "noise", "breath_irregular"];

function isAmount(value: unknown, most = Infinity): value is number {
  return typeof value === "number" && value >= 0 && value <= most;
}

function isCount(value: unknown): boolean {
  return Number.isInteger(value) && isAmount(value);
}

function isNight(value: unknown): value is StoredNight {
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
    KINDS.every((kind) => counts?.[kind] === undefined || isCount(counts[kind]))
  );
}

export const nightRoutes: Route[] = [
  {
    method: "PUT",
    path: "/nights",
    answer({ body }, _world, account) {
      // Rows it can't read are left out: one bad night never holds up the rest.
      const nights = Array.isArray(body.nights) ? body.nights.filter(isNight) : [];
      for (const night of nights) account.nights.set(night.sessionId, night);
      return { saved: nights.length };
    },
  },
  {
    method: "GET",
    path: "/nights",
    answer({ query }, _world, account) {
      const nights = [...account.nights.values()].sort((a, b) => Date.parse(b.endedAt) - Date.parse(a.endedAt));
      const after = query.get("after");
      const start = after ? nights.findIndex((night) => night.sessionId === after) + 1 : 0;
      const page = nights.slice(start, start + PAGE_SIZE);
      const more = start + PAGE_SIZE < nights.length;
      return { nights: page, nextCursor: more ? (page.at(-1)?.sessionId ?? null) : null };
    },
  },
];
