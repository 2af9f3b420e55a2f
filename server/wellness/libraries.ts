import { DEVICE_BADGES, type DeviceBadge, deviceBadge } from "@/lib/health/deviceBadge";
import { sawSleep, type VitalsSnapshot } from "@/lib/health/episodes";
import type { HealthConnection, HealthImportReceipt, HealthProvider, SleepRecord } from "@/lib/health/records";
import { DAY } from "@/lib/time/durations";

import { perAccount } from "../perAccount";
import { type Account, type World } from "../world";

const BADGE_LASTS_MS = 30 * DAY;

/** One phone's connection, with all that came through it. */
export type Library = {
  connection: HealthConnection;
  /** By the platform's own ids. */
  records: Map<string, SleepRecord>;
  /** By batch id, for a batch that is sent again. */
  receipts: Map<string, HealthImportReceipt>;
  vitals: VitalsSnapshot[];
};

export const librariesOf = perAccount((): Library[] => []);

export function addLibrary(account: Account, id: string, provider: HealthProvider, libraryId: string): Library {
  const library: Library = {
    connection: {
      id,
      provider,
      libraryId,
      status: "active",
      generation: 1,
      lastSequence: 0,
      lastSyncedAt: null,
      publicParticipation: false,
      showDeviceBadge: false,
    },
    records: new Map(),
    receipts: new Map(),
    vitals: [],
  };
  librariesOf(account).push(library);
  return library;
}

/** The records under ids that are unique within the account. */
export function qualifiedRecords({ connection, records }: Library): SleepRecord[] {
  return [...records.values()].map((record) => ({
    ...record,
    id: `${connection.id}:${record.id}`,
    source: { ...record.source, id: `${connection.id}:${record.source.id}` },
  }));
}

/** What any board may show beside this person's name: only with their leave, and only for recent records. */
export function deviceBadgesOf(world: World, account: Account): DeviceBadge[] {
  const since = world.now().getTime() - BADGE_LASTS_MS;
  const badges = librariesOf(account)
    .filter(({ connection }) => connection.showDeviceBadge)
    .flatMap(({ records }) => [...records.values()])
    .filter((record) => sawSleep(record) && Date.parse(record.end) >= since)
    .map(({ source }) => deviceBadge(source));
  return DEVICE_BADGES.filter((badge) => badges.includes(badge));
}
