import type { SecureStore } from "./types";

const texts = new Map<string, string>();

/** For tests, which have no secure store of their own. */
export const secureStore: SecureStore = {
  getItem: async (key) => texts.get(key) ?? null,
  setItem: async (key, value) => void texts.set(key, value),
  deleteItem: async (key) => void texts.delete(key),
};
