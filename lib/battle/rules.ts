import type { Locale } from "@/i18n/locale";
import { DAY, HOUR } from "@/lib/time/durations";

import type { Battle, BattleCopy, BattleEntry } from "./types";

export const LEADERS_SHOWN = 50;

const WALLET_BATTLES = 2;
const UNTITLED: BattleCopy = { title: "Sleep Battle", description: "" };

export function battleCopy({ content }: Battle, locale: Locale): BattleCopy {
  return content[locale] ?? content.en ?? UNTITLED;
}

/** Rounded down to the hour. */
export function timeLeft(instant: string, now: number): { days: number; hours: number } {
  const left = Math.max(0, Date.parse(instant) - now || 0);
  return { days: Math.floor(left / DAY), hours: Math.floor((left % DAY) / HOUR) };
}

export function countdownOf({ phase, startsAt, endsAt }: Battle, now: number) {
  return timeLeft(phase === "upcoming" ? startsAt : endsAt, now);
}

/** In nights, at least one. */
export function battleLength({ startsAt, endsAt }: Pick<Battle, "startsAt" | "endsAt">): number {
  return Math.max(1, Math.round((Date.parse(endsAt) - Date.parse(startsAt)) / DAY) || 1);
}

export const isSettled = ({ status }: Battle) => status === "settled";
export const isCancelled = (battle: Battle | null) => battle?.status === "cancelled";

export function takesEntries(battle: Battle): boolean {
  return !isCancelled(battle) && (battle.phase === "upcoming" || battle.phase === "open");
}

export function canJoin(battle: Battle, entry: BattleEntry | null): boolean {
  return takesEntries(battle) && !entry?.joined;
}

type BattleAction = "openBox" | "sleep" | "awaitSignup" | "earn" | "join" | "closed";

/** The one thing that the battle's screen offers. */
export function battleAction(battle: Battle, entry: BattleEntry | null, signupOpen: boolean): BattleAction | null {
  const { phase, entryCost } = battle;
  if (entry?.won || entry?.improved) return "openBox";
  if (entry?.joined) return phase === "open" || phase === "closing" ? "sleep" : null;
  if (!canJoin(battle, entry)) return phase === "closing" ? "closed" : null;
  if (!signupOpen) return "awaitSignup";
  return entry && entry.balance < entryCost ? "earn" : "join";
}

/** What the wallet offers to spend on, the cheapest first. */
export function battlesToEnter(battles: readonly Battle[]): Battle[] {
  return battles
    .filter(({ status, phase }) => status === "published" && phase === "open")
    .sort((a, b) => a.entryCost - b.entryCost)
    .slice(0, WALLET_BATTLES);
}
