import type { NightFiles } from "@/lib/engine/ports";

const DATABASE = "zevivu.night";
const SHELF = "files";

let opened: Promise<IDBDatabase> | null = null;

function answer<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

function database(): Promise<IDBDatabase> {
  if (!opened) {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(SHELF);
    opened = answer(request);
    opened.catch(() => (opened = null));
  }
  return opened;
}

async function read<T>(ask: (shelf: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  return answer(ask((await database()).transaction(SHELF).objectStore(SHELF)));
}

async function change(work: (shelf: IDBObjectStore) => void): Promise<void> {
  const transaction = (await database()).transaction(SHELF, "readwrite");
  work(transaction.objectStore(SHELF));
  // Otherwise a page that closes before it hears of the success takes the change back.
  transaction.commit();
  // A full storage shows only at the end.
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
}

export const files: NightFiles = {
  names: async () => (await read((shelf) => shelf.getAllKeys())).map(String),
  async text(name) {
    const content: unknown = await read((shelf) => shelf.get(name));
    return typeof content === "string" ? content : null;
  },
  async bytes(name) {
    const content: unknown = await read((shelf) => shelf.get(name));
    return content instanceof Uint8Array ? content.slice().buffer : null;
  },
  write: (name, content) => change((shelf) => shelf.put(content, name)),
  remove: (names) => change((shelf) => names.forEach((name) => shelf.delete(name))),
};
