import AsyncStorage from "@react-native-async-storage/async-storage";

/** Plain texts by key, kept on this device; every call may fail. */
export type KeyValueStore = {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys(): Promise<readonly string[]>;
  /** Writes all of the pairs in one call. */
  multiSet(pairs: [key: string, value: string][]): Promise<void>;
  /** Removes all of the keys in one call. */
  multiRemove(keys: readonly string[]): Promise<void>;
};

export const keyValueStore: KeyValueStore = AsyncStorage;

/**
 * Whether a text was refused because it is too long for what room there is, so that a shorter one may fit: in the words
 * of browsers and of Android's database. An iPhone writes beside the old text first, and gains nothing by a shorter one.
 */
export const isOutOfRoom = (failure: unknown) => /quota|disk is full/i.test(String(failure));
