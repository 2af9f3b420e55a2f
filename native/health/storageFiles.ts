export const STORAGE_FOLDER = "health";

export function databaseName(userId: string): string {
  return `sleep-${userId}.db`;
}

/** The database, and what SQLite may keep beside it. */
export function storageFiles(userId: string): string[] {
  return ["", "-wal", "-shm", "-journal"].map((suffix) => databaseName(userId) + suffix);
}
