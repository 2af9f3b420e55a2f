import * as SecureStore from "expo-secure-store";

import type { SecureStore as Store } from "./types";

const options: SecureStore.SecureStoreOptions = {
  keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
};

export const secureStore: Store = {
  getItem: (key) => SecureStore.getItemAsync(key, options),
  setItem: (key, value, access) => SecureStore.setItemAsync(key, value, access ? {} : options),
  deleteItem: (key) => SecureStore.deleteItemAsync(key, options),
};
