import { randomUUID } from "expo-crypto";

import { accountDataOperation } from "@/lib/app/accountData";
import { randomSecret } from "@/lib/app/randomSecret";
import * as json from "@/lib/json/readers";
import { secureStore } from "@/native/secureStore";

const LIBRARY_KEY = "zevivu.health.library.v1";
const CONTROL_KEY = "zevivu.health.control.v1.";
const DATABASE_KEY = "zevivu.health.key.v1.";

const HEALTH_CONTROLS = ["paused", "disconnected", "delete"] as const;

export type HealthControl = (typeof HEALTH_CONTROLS)[number];

/** Callers that come at once share one lookup, so that no secret is made twice. */
const lookups = new Map<string, Promise<string>>();

function lookUpOnce(name: string, lookUp: () => Promise<string>): Promise<string> {
  const known = lookups.get(name);
  if (known) return known;
  const lookup = lookUp();
  lookups.set(name, lookup);
  lookup.catch(() => lookups.delete(name));
  return lookup;
}

/** Waits for a running lookup, which would write its value back. */
async function deleteSecret(name: string): Promise<void> {
  await lookups.get(name)?.catch(() => undefined);
  await secureStore.deleteItem(name);
  lookups.delete(name);
}

/** Tells this installation's health library from those of the account's other phones. */
export function libraryId(): Promise<string> {
  return lookUpOnce(LIBRARY_KEY, () =>
    accountDataOperation(async (assertLive) => {
      const stored = await secureStore.getItem(LIBRARY_KEY);
      if (stored) return stored;
      const made = randomUUID();
      assertLive();
      await secureStore.setItem(LIBRARY_KEY, made);
      return made;
    }),
  );
}

export function resetHealthLibrary(): Promise<void> {
  return deleteSecret(LIBRARY_KEY);
}

export function encryptionKey(userId: string): Promise<string> {
  const name = DATABASE_KEY + userId;
  return lookUpOnce(name, async () => {
    const stored = await secureStore.getItem(name);
    const key = stored || randomSecret();
    if (!stored) await secureStore.setItem(name, key);
    if (!/^[0-9a-f]{64}$/.test(key)) throw new Error("health_store_unavailable");
    return key;
  });
}

/** The key leaves memory; the next open reads it again. */
export function forgetEncryptionKey(userId: string): void {
  lookups.delete(DATABASE_KEY + userId);
}

export async function deleteHealthSecrets(userId: string): Promise<void> {
  await deleteSecret(DATABASE_KEY + userId);
  await secureStore.deleteItem(CONTROL_KEY + userId);
}

/** Reads the control that was asked for and isn't done yet, stores one, or with null removes it. */
export async function pendingControl(userId: string, control?: HealthControl | null): Promise<HealthControl | null> {
  const name = CONTROL_KEY + userId;
  if (control === undefined) return json.or(json.oneOf(HEALTH_CONTROLS), null)(await secureStore.getItem(name));
  await (control ? secureStore.setItem(name, control, "default") : secureStore.deleteItem(name));
  return control;
}
