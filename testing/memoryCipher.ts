import { initSQLite } from "@7mind.io/sqlcipher-wasm";

import { createWasmDatabase, type Disk } from "@/native/cipherDatabase/wasmDatabase";
import { storageFiles } from "@/native/health/storageFiles";

/** What the databases have written, by file name. */
export const cipherFiles = new Map<string, Uint8Array<ArrayBuffer>>();

const disk: Disk = {
  read: async (_directory, name) => cipherFiles.get(name) ?? null,
  write: async (_directory, name, bytes) => void (bytes ? cipherFiles.set(name, bytes) : cipherFiles.delete(name)),
};

/** The real SQLCipher, with its files in memory. */
export const cipherDatabase = createWasmDatabase(initSQLite, disk);

/** As much of the health module as the encrypted store needs. */
export const healthIntegrationEnabled = true;
export const healthData = {
  storageDirectory: async () => "",
  deleteStorageFiles: async (userId: string) => storageFiles(userId).forEach((name) => cipherFiles.delete(name)),
};
