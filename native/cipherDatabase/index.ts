import { deleteDatabaseAsync, openDatabaseAsync } from "expo-sqlite";

import type { CipherDatabase } from "./types";

export const cipherDatabase: CipherDatabase = {
  async open(name, directory) {
    const database = await openDatabaseAsync(name, { useNewConnection: true }, directory);
    return {
      exec: (script) => database.execAsync(script),
      run: async (statement, values = []) => void (await database.runAsync(statement, values)),
      rows: (query, values = []) => database.getAllAsync(query, values),
      // The exclusive kind opens a second connection, which has no key.
      transaction: (body) => database.withTransactionAsync(body),
      close: () => database.closeAsync(),
    };
  },
  remove: deleteDatabaseAsync,
};
