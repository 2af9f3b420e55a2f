import { browserDisk } from "./browserDisk";
import type { CipherDatabase } from "./types";
import { createWasmDatabase, type SqlCipher } from "./wasmDatabase";

/** Only the simulated watch stores anything in a browser, so a release goes without these four megabytes. */
function loadSqlCipher(): Promise<SqlCipher> {
  if (process.env.EXPO_PUBLIC_DESK === "1") return import("@7mind.io/sqlcipher-wasm").then(({ init }) => init());
  return Promise.reject(new Error("health_store_unavailable"));
}

export const cipherDatabase: CipherDatabase = createWasmDatabase(loadSqlCipher, browserDisk);
