import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from "react";

import { useConnectivity } from "@/lib/app/connectivity";
import * as json from "@/lib/json/readers";
import { keyValueStore } from "@/native/keyValueStore";

import { fetchFeatures } from "./api";
import { DEFAULT_LAUNCH_DAYS, formatCalendarDay, type LaunchDays, parseLaunchDays } from "./launchDays";

/** What the server can switch off without a new version of the app. */
export const FEATURE_KEYS = ["battles", "dorms", "shop", "sleep_v2", "sleep_v2_background"] as const;

export type Features = Record<(typeof FEATURE_KEYS)[number], boolean>;

export const FEATURES_KEY = "zevivu.features.v1";

/** Only `false` itself switches a feature off. */
export function parseFeatures(raw: unknown): Features {
  const flags = json.fieldsOf(raw);
  return Object.fromEntries(FEATURE_KEYS.map((key) => [key, flags[key] !== false])) as Features;
}

export const ALL_ON = parseFeatures({});

type Switches = { features: Features; launches: LaunchDays };

const DEFAULTS: Switches = { features: ALL_ON, launches: DEFAULT_LAUNCH_DAYS };

async function readCache(): Promise<Switches> {
  try {
    const stored = json.parse(await keyValueStore.getItem(FEATURES_KEY), json.fields);
    return { features: parseFeatures(stored), launches: parseLaunchDays(stored.launches) };
  } catch {
    return DEFAULTS;
  }
}

async function refresh(signal?: AbortSignal): Promise<Switches> {
  const reply = await fetchFeatures(signal);
  const features = parseFeatures(reply.features);
  const launches = parseLaunchDays(reply.launches);
  const days = {
    battle_signup: formatCalendarDay(launches.battle_signup),
    ip_launch: formatCalendarDay(launches.ip_launch),
  };
  // If saving fails, the flags still apply until the app closes.
  await keyValueStore.setItem(FEATURES_KEY, JSON.stringify({ ...features, launches: days })).catch(() => undefined);
  return { features, launches };
}

/** The flags as last heard, for code outside the screens; never fails. */
export async function loadFeatures(): Promise<Features> {
  return (await readCache()).features;
}

export async function refreshFeatures(signal?: AbortSignal): Promise<Features> {
  return (await refresh(signal)).features;
}

const FeaturesContext = createContext(DEFAULTS);

export function FeaturesProvider({ children }: { children: ReactNode }) {
  const { online, active } = useConnectivity();
  const [switches, setSwitches] = useState(DEFAULTS);
  const fresh = useRef(false);

  useEffect(() => {
    let mounted = true;
    void readCache().then((cached) => {
      // A slow read of the cache must not overwrite the server's newer answer.
      if (mounted && !fresh.current) setSwitches(cached);
    });
    return () => {
      mounted = false;
    };
  }, []);

  useEffect(() => {
    if (!online || !active) return undefined;
    const cancel = new AbortController();
    refresh(cancel.signal).then(
      (latest) => {
        if (cancel.signal.aborted) return;
        fresh.current = true;
        setSwitches(latest);
      },
      // The next return to the app asks again.
      () => undefined,
    );
    return () => cancel.abort();
  }, [online, active]);

  return <FeaturesContext.Provider value={switches}>{children}</FeaturesContext.Provider>;
}

/** All on outside the provider. */
export function useFeatures(): Features {
  return useContext(FeaturesContext).features;
}

export function useFeature(name: keyof Features): boolean {
  return useFeatures()[name];
}

export function useLaunchDays(): LaunchDays {
  return useContext(FeaturesContext).launches;
}
