import { useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import type { RemoteResource } from "@/lib/app/remoteResource";
import { useScreenResource } from "@/lib/app/screenResource";
import { useFeature } from "@/lib/features/features";

import { fetchBattle, fetchBattles, fetchMyEntry } from "./api";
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
  leaders: BattleLeader[];
  improved: BattleImproved | null;
  entry: BattleEntry | null;
  failed: boolean;
  /** Until the first answer for this battle, this sign-in and this reload; not on a mere return to the screen. */
  loading: boolean;
  reload(): void;
};

type Answer = BattleDetail & { entry: BattleEntry | null; token: string | undefined };

async function load(id: string, token: string | undefined, signal: AbortSignal): Promise<Answer> {
  const [detail, entry] = await Promise.all([
    fetchBattle(id, signal),
    token === undefined ? null : fetchMyEntry(token, id, signal).catch(() => null),
  ]);
  return { ...detail, entry, token };
}

export function useBattle(id: string): BattleView {
  const token = useSignedIn()?.token;
  const [reloads, setReloads] = useState(0);
  const { data, error } = useScreenResource<Answer>({
    key: `battle:${id}:${reloads}`,
    guests: true,
    keepSession: true,
    fetch: (current, signal) => load(id, current, signal),
  });
  // The battle is public, so it stays on the screen while another sign-in or a reload is under way.
  const [held, setHeld] = useState(data);
  if (data && data !== held) setHeld(data);

  const shown = held?.battle.id === id ? held : null;
  const loading = data === null && error === null;
  return {
    battle: shown?.battle ?? null,
    leaders: shown?.leaders ?? [],
    improved: shown?.improved ?? null,
    entry: shown && !loading && shown.token === token ? shown.entry : null,
    failed: error !== null,
    loading,
    reload: () => setReloads((count) => count + 1),
  };
}
