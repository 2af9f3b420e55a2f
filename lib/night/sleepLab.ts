import { useEffect, useMemo, useSyncExternalStore } from "react";

import { type Features, useFeatures } from "@/lib/features/features";
import * as json from "@/lib/json/readers";
import { createObservable } from "@/lib/store/observable";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { keyValueStore } from "@/native/keyValueStore";
import { otherTabs } from "@/native/otherTabs";

import { sleepHighlightsSupported, sleepLabSupported } from "./sleepEngine";

/** Options of the recording that are still tried out. They belong to the device, not to an account. */
export type SleepLab = {
  /** Keep short sounds of snoring, talk and coughs on the phone. */
  highlights: boolean;
};

export const SLEEP_LAB_KEY = "zevivu.sleep-lab.v2";
const EARLIER_KEY = "zevivu.sleep-lab.v1";
export const SLEEP_LAB_OFF: SleepLab = Object.freeze({ highlights: false });

const lab = createObservable(SLEEP_LAB_OFF);
const queue = createSerialQueue();
let loading: Promise<void> | null = null;

function normalize(value: unknown): SleepLab {
  return json.fieldsOf(value).highlights === true ? { highlights: true } : SLEEP_LAB_OFF;
}

function publish(next: SleepLab): void {
  if (next.highlights !== getSleepLab().highlights) lab.publish(next);
}

export const getSleepLab = lab.getSnapshot;
export const subscribeSleepLab = lab.subscribe;

async function readStored(): Promise<void> {
  try {
    publish(json.parse((await keyValueStore.getItem(SLEEP_LAB_KEY)) ?? "null", normalize));
    keyValueStore.removeItem(EARLIER_KEY).catch(() => undefined);
  } catch {
    // As before: off at the start.
  }
}

/** Reads the stored options, once; what can't be read counts as off. */
export async function loadSleepLab(): Promise<SleepLab> {
  loading ??= queue.run(readStored);
  await loading;
  return getSleepLab();
}

otherTabs.onStored((key) => {
  if (key === SLEEP_LAB_KEY) loading = queue.run(readStored);
});

export async function setSleepLab(patch: Partial<SleepLab>): Promise<SleepLab> {
  await loadSleepLab();
  return queue.run(async () => {
    const next = normalize({ ...getSleepLab(), ...patch });
    await keyValueStore.setItem(SLEEP_LAB_KEY, JSON.stringify(next));
    publish(next);
    return next;
  });
}

/** The options of a night that starts now. */
export async function sleepLabForNight(): Promise<SleepLab> {
  return sleepLabSupported ? loadSleepLab() : SLEEP_LAB_OFF;
}

/** Tonight is reported by the second analysis. */
export function sleepV2ReportsNights(features: Pick<Features, "sleep_v2">): boolean {
  return sleepLabSupported && features.sleep_v2;
}

export function useHighlightsEnabled(): boolean {
  const { highlights } = useSyncExternalStore(subscribeSleepLab, getSleepLab, getSleepLab);
  useEffect(() => {
    void loadSleepLab();
  }, []);
  return sleepLabSupported && sleepHighlightsSupported && highlights;
}

export function useSleepLab() {
  const highlights = useHighlightsEnabled();
  return useMemo(() => ({ supported: sleepLabSupported, highlights, set: setSleepLab }), [highlights]);
}

export function useSleepV2Tonight(): boolean {
  return sleepV2ReportsNights(useFeatures());
}
