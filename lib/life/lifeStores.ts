import * as json from "@/lib/json/readers";
import { createRecordStore, type RecordStorage } from "@/lib/store/recordStore";
import { keyValueStore } from "@/native/keyValueStore";

import { type CaffeineLog, emptyCaffeineLog, pruneCaffeineLog, readCaffeineLog } from "./caffeineLog";
import { type LifePlanKey, lifePlanKey } from "./lifePlan";
import { emptyTracker, type LifeTracker, pruneTracker, readTracker } from "./lifeTracker";
import {
  emptyLifePlans,
  readSavedLifePlan,
  readSavedLifePlans,
  type SavedLifePlans,
  upsertLifePlan,
} from "./savedLifePlans";

const CAFFEINE_LOG_KEY = "zevivu.caffeine.log.v1";
const LIFE_PLANS_KEY = "zevivu.life.plans.v2";
const LIFE_TRACKER_KEY = "zevivu.life.tracker.v1";
/** Earlier versions kept a single plan, and its days without a key. */
const LIFE_PLAN_KEY = "zevivu.life.plan.v1";

/** The device's storage, with stored text brought up to date as it is read. */
function upgrading(
  prefix: string,
  upgrade: (text: string | null, identity: string) => Promise<string | null>,
): RecordStorage {
  return {
    getItem: async (key) => upgrade(await keyValueStore.getItem(key), key.slice(prefix.length + 1)),
    setItem: (key, text) => keyValueStore.setItem(key, text),
    removeItem: (key) => keyValueStore.removeItem(key),
  };
}

async function loadLegacyPlan(identity: string) {
  return json.parseOr(await keyValueStore.getItem(`${LIFE_PLAN_KEY}:${identity}`), readSavedLifePlan, null);
}

async function migratePlans(identity: string): Promise<string | null> {
  const legacy = await loadLegacyPlan(identity);
  if (!legacy) return null;
  const text = JSON.stringify(upsertLifePlan(emptyLifePlans, legacy));
  await keyValueStore
    .setItem(`${LIFE_PLANS_KEY}:${identity}`, text)
    .then(() => keyValueStore.removeItem(`${LIFE_PLAN_KEY}:${identity}`))
    // The next start moves it again.
    .catch(() => undefined);
  return text;
}

async function legacyLifeGoal(identity: string): Promise<LifePlanKey | undefined> {
  const legacy = await loadLegacyPlan(identity);
  if (legacy) return lifePlanKey(legacy.plan);
  const text = await keyValueStore.getItem(`${LIFE_PLANS_KEY}:${identity}`);
  return json.parseOr(text, readSavedLifePlans, emptyLifePlans).order[0];
}

async function migrateTracker(text: string | null, identity: string): Promise<string | null> {
  const stored = json.parseOr(text, json.fields, {});
  if (!("days" in stored) || "plans" in stored) return text;
  const key = await legacyLifeGoal(identity).catch(() => undefined);
  return JSON.stringify({ ...stored, plans: key ? { [key]: { days: stored.days } } : {} });
}

const LENIENT = { unreadable: "empty", keepUnsaved: true } as const;

export const caffeineStore = createRecordStore<CaffeineLog>({
  ...LENIENT,
  key: CAFFEINE_LOG_KEY,
  read: readCaffeineLog,
  empty: emptyCaffeineLog,
  stringify: (log) => JSON.stringify(pruneCaffeineLog(log, new Date())),
});

export const lifePlansStore = createRecordStore<SavedLifePlans>(
  { ...LENIENT, key: LIFE_PLANS_KEY, read: readSavedLifePlans, empty: emptyLifePlans },
  upgrading(LIFE_PLANS_KEY, async (text, identity) => text ?? migratePlans(identity)),
);

export const trackerStore = createRecordStore<LifeTracker>(
  {
    ...LENIENT,
    key: LIFE_TRACKER_KEY,
    read: readTracker,
    empty: emptyTracker,
    stringify: (tracker) => JSON.stringify(pruneTracker(tracker, new Date())),
  },
  upgrading(LIFE_TRACKER_KEY, migrateTracker),
);
