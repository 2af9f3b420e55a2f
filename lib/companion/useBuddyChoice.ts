import { useState } from "react";

import { useAction } from "@/lib/app/useAction";
import { useLaunchIntro } from "@/lib/launch/launchIntro";
import { useApp } from "@/lib/night/app";
import type { BuddyId } from "@/lib/night/types";

/** Picks who stays with the user at night; the first time, `cheerMs` go by before `done`, for the companion's joy. */
export function useBuddyChoice(cheerMs: number) {
  const { buddyId, setBuddy } = useApp();
  const { pet } = useLaunchIntro().choice;
  const { busy, error, run } = useAction();
  const [tapped, setTapped] = useState<BuddyId | null>(null);
  const [picks, setPicks] = useState(0);
  const [done, setDone] = useState(false);
  // The page keeps its look until the first choice has led on.
  const [first] = useState(buddyId === null);

  const choose = async (id: BuddyId) => {
    const save = async () => {
      setTapped(id);
      setPicks((count) => count + 1);
      if (id === buddyId) return;
      const cheered = first && new Promise((resolve) => setTimeout(resolve, cheerMs));
      await Promise.all([setBuddy(id), cheered]);
    };
    if ((await run(save, "buddySaveFailed")) && first) setDone(true);
  };

  const selected = tapped ?? buddyId ?? pet;
  return { first, selected, picks, busy, error, done, choose };
}
