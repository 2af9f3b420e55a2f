import { useCallback } from "react";

import { useRecord } from "@/lib/account/useRecord";
import { createRecordStore } from "@/lib/store/recordStore";

import { type CompanionPersonality, DEFAULT_PERSONALITY, parsePersonality, withPersonality } from "./personality";

export const PERSONALITY_KEY = "zevivu.companion.personality.v1";

const personalityStore = createRecordStore<CompanionPersonality>({
  key: PERSONALITY_KEY,
  parse: parsePersonality,
  empty: DEFAULT_PERSONALITY,
  keepUnsaved: true,
});

/** The companion's personality, the same on every screen, and its one way to change. */
export function useCompanionPersonality() {
  const { status, value: personality, update } = useRecord(personalityStore);
  const loaded = status !== "loading";

  /** Shows at once, and stays; false when it couldn't be saved. */
  const change = useCallback(
    async (partial: Partial<CompanionPersonality>): Promise<boolean> => {
      if (!loaded) return false;
      try {
        await update((current) => withPersonality(current, partial, new Date()));
        return true;
      } catch {
        return false;
      }
    },
    [loaded, update],
  );
  return { personality, loaded, change };
}
