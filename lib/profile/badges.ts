import type { Progress } from "@/lib/sup/types";

const BADGE_ORDER = [
  "first_night",
  "consistent_7",
  "challenge_7",
  "challenge_14",
  "challenge_21",
  "open_sleeper",
] as const;

export type BadgeId = (typeof BADGE_ORDER)[number];
export type Badge = Progress["badges"][number] & { id: BadgeId };

/** The badges that both the server lists and the app can draw, in the board's order. */
export function shownBadges(listed: Progress["badges"]): Badge[] {
  return BADGE_ORDER.flatMap((id) => {
    const badge = listed.find((entry) => entry.id === id);
    return badge ? [{ ...badge, id }] : [];
  });
}
