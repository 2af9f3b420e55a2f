import { useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { goneAs } from "@/lib/app/appError";
import type { RemoteResource } from "@/lib/app/remoteResource";
import { useScreenResource } from "@/lib/app/screenResource";
import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { useFeature } from "@/lib/features/features";

import { fetchBattle, fetchBattles, fetchMyEntry } from "./api";
import { turningsPassed } from "./rules";
import type { Battle, BattleDetail, BattleEntry, BattleImproved, BattleLeader } from "./types";

/** The public list; there is none while the feature is off. */
export function useBattles(): RemoteResource<Battle[]> {
  const enabled = useFeature("battles");
  const list = useScreenResource<Battle[]>({
    key: "battles",
    enabled,
    guests: true,
    keepSession: true,
    fetch: (_token, signal) => fetchBattles(signal),
  });
  return enabled ? list : { ...list, data: null };
}

export type BattleView = {
  battle: Battle | null;
  /** Null until they are loaded. */
  leaders: BattleLeader[] | null;
  improved: BattleImproved | null;
  entry: BattleEntry | null;
  /** Whether it is known if the user has joined; a guest has not. Without it nothing may be said or offered. */
  standing: "known" | "loading" | "failed";
  failed: boolean;
  /** The server no longer knows this battle. */
  gone: boolean;
  /** Until the first answer for this battle, this sign-in and this reload; not on a mere return to the screen. */
  loading: boolean;
  reload(): void;
};

type Answer = BattleDetail & { entry: BattleEntry | "failed" | null; token: string | undefined; at: number };

async function load(id: string, token: string | undefined, signal: AbortSignal): Promise<Answer> {
  const [detail, entry] = await Promise.all([
    fetchBattle(id, signal).catch(goneAs("battleGone")),
    token === undefined ? null : fetchMyEntry(token, id, signal).catch(() => "failed" as const),
  ]);
  return { ...detail, entry, token, at: Date.now() };
}

/** Without a newer answer, who was in is still in; who wasn't may have joined since. */
const lasts = (entry: Answer["entry"]) => entry === null || (entry !== "failed" && entry.joined);

function keepingEntry(answer: Answer, before?: Answer): Answer {
  const same = before?.token === answer.token && before?.battle.id === answer.battle.id;
  return same && answer.entry === "failed" && lasts(before.entry) ? { ...answer, entry: before.entry } : answer;
}

export function useBattle(id: string): BattleView {
  const token = useSignedIn()?.token;
  const now = useMinuteClock().getTime();
  const [reloads, setReloads] = useState(0);
  // The battle is public, so it stays on the screen while another sign-in or a reload is under way.
  const [held, setHeld] = useState<{ data: Answer; answer: Answer } | null>(null);
  const shown = held?.answer.battle.id === id ? held.answer : null;
  const outdated = shown !== null && turningsPassed(shown.battle, now) > turningsPassed(shown.battle, shown.at);
  const { data, error } = useScreenResource<Answer>({
    key: `battle:${id}:${reloads}`,
    guests: true,
    keepSession: true,
    fetch: (current, signal) => load(id, current, signal),
    reloadOn: String(outdated),
  });
  if (data && data !== held?.data) setHeld({ data, answer: keepingEntry(data, held?.answer) });

  const loading = data === null && error === null;
  const current = shown !== null && !loading && shown.token === token && (error === null || lasts(shown.entry));
  const entry = current ? shown.entry : "failed";
  const waiting = loading || (outdated && error === null);
  const gone = error === "battleGone";
  const detail = gone ? null : shown;
  return {
    battle: detail?.battle ?? null,
    leaders: detail?.leaders ?? null,
    improved: detail?.improved ?? null,
    entry: entry === "failed" ? null : entry,
    standing: waiting ? "loading" : entry === "failed" || outdated ? "failed" : "known",
    failed: error !== null,
    gone,
    loading,
    reload: () => setReloads((count) => count + 1),
  };
}
