import { pickSleepHighlights } from "@/lib/analysis/highlights";
import { emptyHabits, type Habits } from "@/lib/habits/habits";
import type { SleepSummary } from "@/lib/night/types";

import type { Route } from "./http";
import { perAccount } from "./perAccount";
import { sampleSounds } from "./sampleSounds";

/** The latest nights as the sleeper's own phone holds them, with the events that no server gets. */
export const nightsOnPhone = perAccount((): SleepSummary[] => []);

/** The check-ins on that phone. */
export const habitsOnPhone = perAccount((): Habits => emptyHabits());

/** The phone keeps the sounds of the night's highlights. */
export function withClips(night: SleepSummary): SleepSummary {
  const highlights = pickSleepHighlights(night.events);
  const events = night.events.map((event, place) =>
    highlights.includes(event) ? { ...event, audioClipId: `${night.sessionId}.${place}` } : event,
  );
  return { ...night, events };
}

/** No real server has these. At a desk a sample account finds here at sign-in what its phone would hold. */
export const samplePhoneRoutes: Route[] = [
  {
    method: "GET",
    path: "/sample-phone",
    answer: (_call, _world, account) => ({ nights: nightsOnPhone(account), habits: habitsOnPhone(account) }),
  },
  { method: "GET", path: "/sample-phone/sounds", answer: () => sampleSounds() },
];
