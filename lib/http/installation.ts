import { randomUUID } from "expo-crypto";

import { type KeyValueStore, keyValueStore } from "@/native/keyValueStore";

const INSTALLATION_KEY = "zevivu.installation.v1";
const UUID_V4 = /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i;

/** One random id for this device, shared by every account on it. */
export function createInstallationStore(storage: Pick<KeyValueStore, "getItem" | "setItem">, makeId: () => string) {
  let remembered: Promise<string | null> | null = null;

  const lookUp = async () => {
    const stored = await storage.getItem(INSTALLATION_KEY);
    if (stored && UUID_V4.test(stored)) return stored.toLowerCase();
    const id = makeId();
    if (!UUID_V4.test(id)) return null;
    await storage.setItem(INSTALLATION_KEY, id);
    return id.toLowerCase();
  };

  return {
    getId(): Promise<string | null> {
      if (remembered) return remembered;
      const lookup = lookUp()
        .catch(() => null)
        .then((id) => {
          if (id === null && remembered === lookup) remembered = null;
          return id;
        });
      remembered = lookup;
      return lookup;
    },
    /** Forgets the id held in memory; the stored one stays. */
    async reset(): Promise<void> {
      await remembered;
      remembered = null;
    },
  };
}

export const installation = createInstallationStore(keyValueStore, randomUUID);

export const resetInstallationContext = installation.reset;
