import type { Battle, BattleEntry } from "@/lib/battle/types";

export function testBattle(change: Partial<Battle> = {}): Battle {
  return {
    id: "cup",
    status: "published",
    phase: "open",
    startsAt: "2026-03-02T12:00:00Z",
    endsAt: "2026-03-09T12:00:00Z",
    joinClosesAt: null,
    settlesAt: null,
    entrants: 10,
    rewardSpots: 3,
    entryCost: 50,
    content: { en: { title: "Cup", description: "" } },
    ...change,
  };
}

export function testEntry(change: Partial<BattleEntry> = {}): BattleEntry {
  const unscored = { rank: null, total: 0, nights: 0, won: false, improved: false, improvement: 0 };
  return { joined: false, balance: 50, ...unscored, ...change };
}
