import * as Application from "expo-application";
import { useEffect, useSyncExternalStore } from "react";
import { Platform } from "react-native";

import * as json from "@/lib/json/readers";
import { createListeners } from "@/lib/store/observable";
import { type KeyValueStore, keyValueStore } from "@/native/keyValueStore";

import { isLaunchGoal, isLaunchPet, type LaunchGoal, type LaunchPet } from "./launchStory";

export const LAUNCH_SEEN_KEY = "zevivu.launch.seen.v1";
export const LAUNCH_CHOICE_KEY = "zevivu.launch.choice.v1";

export type LaunchChoice = { goal: LaunchGoal | null; pet: LaunchPet | null };

export type LaunchIntroState = {
  loaded: boolean;
  /** The story was seen on this installation. */
  seen: boolean;
  choice: LaunchChoice;
};

const NO_CHOICE: LaunchChoice = { goal: null, pet: null };
const SEEN = "done";

const readChoice = json.object<LaunchChoice>({
  goal: json.or(json.guarded(isLaunchGoal), null),
  pet: json.or(json.guarded(isLaunchPet), null),
});

export function parseLaunchChoice(text: string | null): LaunchChoice {
  return json.parseOr(text, readChoice, NO_CHOICE);
}

/**
 * `readInstallTime` gives the epoch milliseconds at which the app was installed, `isFreshInstall` whether it was never
 * updated since.
 */
export function createLaunchIntroStore(
  storage: Pick<KeyValueStore, "getItem" | "setItem">,
  readInstallTime?: () => Promise<number>,
  isFreshInstall?: () => Promise<boolean>,
) {
  let state: LaunchIntroState = { loaded: false, seen: false, choice: NO_CHOICE };
  let marker = SEEN;
  let loading: Promise<void> | null = null;
  let writes: Promise<void> = Promise.resolve();
  const listeners = createListeners();

  const publish = (change: Partial<LaunchIntroState>) => {
    state = { ...state, ...change };
    listeners.notify();
  };
  const write = (key: string, text: string) => {
    writes = writes.then(() => storage.setItem(key, text)).catch(() => undefined);
  };

  const wasSeen = async (stored: string | null): Promise<boolean> => {
    if (stored === marker) return true;
    const stamped = marker !== SEEN;
    if (!stamped) return stored?.startsWith(`${SEEN}:`) ?? false;
    // Kept bare while the installation time could not be read. A phone that restores old data onto a fresh install tells
    // the story anew.
    if (stored !== SEEN || (await isFreshInstall?.().catch(() => false)) === true) return false;
    write(LAUNCH_SEEN_KEY, marker);
    return true;
  };

  const read = async () => {
    const installed = await readInstallTime?.().catch(() => 0);
    if (installed && Number.isFinite(installed)) marker = `${SEEN}:${installed}`;
    const seen = await storage.getItem(LAUNCH_SEEN_KEY).then(wasSeen, () => true);
    const stored = parseLaunchChoice(await storage.getItem(LAUNCH_CHOICE_KEY).catch(() => null));
    const { goal, pet } = state.choice;
    publish({
      loaded: true,
      seen: state.seen || seen,
      choice: { goal: goal ?? stored.goal, pet: pet ?? stored.pet },
    });
  };

  return {
    getState: () => state,
    subscribe: listeners.subscribe,
    load(): Promise<void> {
      loading ??= read();
      return loading;
    },
    async markSeen(): Promise<void> {
      if (!state.seen) publish({ seen: true });
      write(LAUNCH_SEEN_KEY, marker);
      await writes;
    },
    /** Never clears a pick: what isn't a goal or a pet leaves the held one. */
    async saveChoice(patch: { goal?: unknown; pet?: unknown }): Promise<void> {
      const { goal, pet } = state.choice;
      const choice = {
        goal: isLaunchGoal(patch.goal) ? patch.goal : goal,
        pet: isLaunchPet(patch.pet) ? patch.pet : pet,
      };
      publish({ choice });
      write(LAUNCH_CHOICE_KEY, JSON.stringify(choice));
      await writes;
    },
    /** Forgets the picks in memory; whoever wipes the device removes the stored ones. */
    async clearChoice(): Promise<void> {
      await loading;
      await writes;
      publish({ choice: NO_CHOICE });
    },
  };
}

async function readInstallTime(): Promise<number> {
  return (await Application.getInstallationTimeAsync()).getTime();
}

async function isFreshInstall(): Promise<boolean> {
  return (await readInstallTime()) === (await Application.getLastUpdateTimeAsync()).getTime();
}

export const launchIntro =
  Platform.OS === "web"
    ? createLaunchIntroStore(keyValueStore)
    : createLaunchIntroStore(keyValueStore, readInstallTime, isFreshInstall);

export function useLaunchIntro(): LaunchIntroState {
  useEffect(() => {
    void launchIntro.load();
  }, []);
  return useSyncExternalStore(launchIntro.subscribe, launchIntro.getState, launchIntro.getState);
}
