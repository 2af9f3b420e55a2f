import { useEffect, useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";

import { insightsSync } from "./insightsSync";
import { loadSharingChoice, optInToInsights, optOutOfInsights } from "./sharing";

type Choice = { userId: string; on: boolean; asked: boolean };

/** Null when it can't be read. */
function storedChoice(userId: string): Promise<Choice | null> {
  return loadSharingChoice(userId).then(
    (choice) => ({ userId, on: choice === "on", asked: choice !== null }),
    () => null,
  );
}

/** Whether the user shares their check-ins; `asked` is null for a guest and until the choice is read. */
export function useInsightSharing() {
  const signedIn = useSignedIn();
  const userId = signedIn?.userId;
  const [held, setHeld] = useState<Choice | null>(null);
  const choice = held?.userId === userId ? held : null;

  useEffect(() => {
    if (userId === undefined) return undefined;
    let serving = true;
    void storedChoice(userId).then((stored) => {
      // A choice made while the read was under way wins.
      if (serving) setHeld((made) => (made?.userId === userId ? made : stored));
    });
    return () => {
      serving = false;
    };
  }, [userId]);

  /** Shows the choice at once; one that can't be stored is taken back, and the promise rejects. */
  const set = async (on: boolean) => {
    if (!signedIn) return;
    const { userId: identity, token } = signedIn;
    const made = { userId: identity, on, asked: true };
    setHeld(made);
    await (on ? optInToInsights(identity) : optOutOfInsights(identity)).catch(async (failure: unknown) => {
      const stored = (await storedChoice(identity)) ?? choice;
      setHeld((shown) => (shown === made ? stored : shown));
      throw failure;
    });
    insightsSync.request({ identity, token });
  };

  return { on: choice?.on ?? false, asked: choice?.asked ?? null, set, available: signedIn !== null };
}
