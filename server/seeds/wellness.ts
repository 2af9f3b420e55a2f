import type { HealthProvider, HealthSource } from "@/lib/health/records";
import { startOfLocalDay } from "@/lib/time/dayKeys";
import { RING, simulatedNight, WATCH } from "@/native/health/desk/simulatedSleep";

import { addLibrary } from "../wellness/libraries";
import { type Account, stableId, type World } from "../world";
import { diceFor } from "./dice";
import type { People } from "./people";

const DAYS = 30;

const device = (id: string, name: string, manufacturer: string | null, deviceType: string | null): HealthSource => ({
  id,
  name,
  manufacturer,
  model: null,
  deviceType,
});

const APPLE_WATCH = device("com.apple.health", "Apple Watch", "Apple Inc.", "Watch7,1");
const GALAXY_WATCH = device("com.sec.android.app.shealth", "Samsung Health", "Samsung", "watch");
const OURA = device("com.ouraring.oura", "Oura", null, null);
const MATTRESS = device("com.example.mattress", "Mattress sensor", null, null);

const WEARERS: [HealthProvider, HealthSource[]][] = [
  ["healthkit", [APPLE_WATCH]],
  ["health_connect", [GALAXY_WATCH]],
  ["healthkit", [APPLE_WATCH, OURA, MATTRESS]],
  ["health_connect", [RING]],
  ["healthkit", [OURA]],
  ["health_connect", [WATCH]],
  ["health_connect", [GALAXY_WATCH, RING]],
  ["healthkit", [APPLE_WATCH]],
  ["health_connect", [MATTRESS]],
];

function wear(world: World, account: Account, provider: HealthProvider, sources: HealthSource[]): void {
  const dice = diceFor(`${account.displayName}'s wrist`);
  const now = world.now();
  const id = stableId(`connection:${account.id}`);
  const { connection, records } = addLibrary(account, id, provider, stableId(`library:${account.id}`));
  const lastSyncedAt = now.toISOString();
  Object.assign(connection, { publicParticipation: true, showDeviceBadge: true, lastSequence: 1, lastSyncedAt });
  const faithfulness = dice.pick([1, 0.9, 0.75, 0.55]);
  for (let ago = 0; ago < DAYS; ago++) {
    if (!dice.chance(faithfulness)) continue;
    const night = simulatedNight(startOfLocalDay(now, -ago), dice.pick(sources), dice.whole(0, 40));
    if (Date.parse(night.end) <= now.getTime()) records.set(night.id, night);
  }
}

/** Some of the crowd wear watches and rings, and show it. Mina and Jonas have yet to connect theirs. */
export function seedWellness(world: World, { crowd }: People): void {
  for (const [place, [provider, sources]] of WEARERS.entries()) {
    const account = crowd[place * 2];
    if (account) wear(world, account, provider, sources);
  }
}
