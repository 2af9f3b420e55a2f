import { healthData } from "@/native/health";
import { secureStore } from "@/native/secureStore";

const LIBRARY_KEY = "zevivu.health.library.v1";
const CONTROL_KEY = "zevivu.health.control.v1.";
const DATABASE_KEY = "zevivu.health.key.v1.";

/** Removes everything that one person's health import keeps on this device. */
export async function destroyHealthStore(userId: string): Promise<void> {
  if (!healthData.deleteStorageFiles) throw new Error("ACCOUNT_DELETE_NEEDS_UPDATE");
  await healthData.deleteStorageFiles(userId);
  await secureStore.deleteItem(DATABASE_KEY + userId);
  await secureStore.deleteItem(CONTROL_KEY + userId);
}

/** Forgets which health library this device is. */
export function resetHealthLibrary(): Promise<void> {
  return secureStore.deleteItem(LIBRARY_KEY);
}
