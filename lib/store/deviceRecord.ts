import { createRecordStore, type RecordDefinition, type RecordStorage, type RecordStore } from "./recordStore";

export const DEVICE = "device";

export type DeviceRecord<T> = {
  store: RecordStore<T>;
  load(): Promise<T>;
  update(change: (value: T) => T): Promise<T>;
};

/** One record for everybody on this device, stored under its bare key. */
export function createDeviceRecord<T>(definition: RecordDefinition<T>, storage?: RecordStorage): DeviceRecord<T> {
  const store = createRecordStore<T>({ ...definition, keyFor: () => definition.key }, storage);
  return { store, load: () => store.load(DEVICE), update: (change) => store.update(DEVICE, change) };
}
