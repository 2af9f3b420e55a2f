import type { KeyValueStore } from "@/native/keyValueStore";

/** Keeps a copy of text that can't be read, under a key that the account's wipe finds. */
export function setAside(storage: Pick<KeyValueStore, "setItem">, key: string, text: string): Promise<void> {
  return storage.setItem(`${key}.corrupt.${Date.now()}`, text);
}
