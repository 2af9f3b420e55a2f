import type { CipherConnection, CipherDatabase, SqlValue } from "./types";

type Bytes = Uint8Array<ArrayBuffer>;

type MemoryFiles = {
  analyzePath(path: string): { exists: boolean };
  readFile(path: string): Bytes;
  writeFile(path: string, bytes: Bytes): void;
};

type WasmConnection = { exec(script: string): void; query(sql: string, values: SqlValue[]): unknown[]; close(): void };

export type SqlCipher = { module: { FS: MemoryFiles }; open(path: string): WasmConnection };

/** Where files outlast the page; a missing file reads as null, and writing null removes one. */
export type Disk = {
  read(directory: string, name: string): Promise<Bytes | null>;
  write(directory: string, name: string, bytes: Bytes | null): Promise<void>;
};

const withJournal = (name: string) => [name, `${name}-wal`];

/** The module binds whole numbers as 32 bits; a column's type turns the text back into a number. */
const asTexts = (values: SqlValue[]) => values.map(String);

function connect(connection: WasmConnection, save: () => Promise<void>): CipherConnection {
  let inTransaction = false;
  const saveCommitted = () => (inTransaction ? Promise.resolve() : save());
  return {
    async exec(script) {
      connection.exec(script);
      await saveCommitted();
    },
    async run(statement, values = []) {
      connection.query(statement, asTexts(values));
      await saveCommitted();
    },
    rows: async (query, values = []) => connection.query(query, asTexts(values)),
    async transaction(body) {
      connection.exec("BEGIN");
      inTransaction = true;
      try {
        await body();
        connection.exec("COMMIT");
      } catch (failure) {
        connection.exec("ROLLBACK");
        throw failure;
      } finally {
        inTransaction = false;
      }
      await save();
    },
    async close() {
      connection.close();
      await save();
    },
  };
}

/** SQLCipher as WebAssembly. Its files live in memory, and are copied to the disk after every write. */
export function createWasmDatabase(load: () => Promise<SqlCipher>, disk: Disk): CipherDatabase {
  let loaded: SqlCipher | null = null;
  let opened = 0;
  return {
    async open(name, directory) {
      loaded ??= await load();
      const { FS } = loaded.module;
      // Each connection works on a copy of its own, so that the disk alone says what exists.
      const prefix = `/${++opened}-`;
      for (const file of withJournal(name)) {
        const bytes = await disk.read(directory, file);
        if (bytes) FS.writeFile(prefix + file, bytes);
      }
      return connect(loaded.open(prefix + name), async () => {
        for (const file of withJournal(name)) {
          await disk.write(directory, file, FS.analyzePath(prefix + file).exists ? FS.readFile(prefix + file) : null);
        }
      });
    },
    async remove(name, directory) {
      for (const file of withJournal(name)) await disk.write(directory, file, null);
    },
  };
}
