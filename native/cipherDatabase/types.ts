export type SqlValue = string | number;

/** A connection of its own to one SQLCipher database; the caller sets its key. */
export type CipherConnection = {
  /** Runs a script of several statements. */
  exec(script: string): Promise<void>;
  run(statement: string, values?: SqlValue[]): Promise<void>;
  rows(query: string, values?: SqlValue[]): Promise<unknown[]>;
  /** Commits when the body succeeds; otherwise rolls back and passes the failure on. */
  transaction(body: () => Promise<void>): Promise<void>;
  close(): Promise<void>;
};

export type CipherDatabase = {
  open(name: string, directory: string): Promise<CipherConnection>;
  /** May leave the journal's files behind. */
  remove(name: string, directory: string): Promise<void>;
};
