const DATABASE = "zevivu-secure-store";
const KEYS = "keys";
const ONLY_KEY = "aes";

function settle<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function withKeys<T>(mode: IDBTransactionMode, work: (keys: IDBObjectStore) => Promise<T>): Promise<T> {
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(KEYS);
  const database = await settle(opening);
  try {
    return await work(database.transaction(KEYS, mode).objectStore(KEYS));
  } finally {
    database.close();
  }
}

export function loadKey(): Promise<CryptoKey | undefined> {
  return withKeys("readonly", (keys) => settle<CryptoKey | undefined>(keys.get(ONLY_KEY)));
}

export async function loadOrMakeKey(): Promise<CryptoKey> {
  const held = await loadKey();
  if (held) return held;
  const made = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
  return withKeys("readwrite", async (keys) => {
    // Another tab may have made its own meanwhile; the first one counts.
    const first = await settle<CryptoKey | undefined>(keys.get(ONLY_KEY));
    if (first) return first;
    await settle(keys.put(made, ONLY_KEY));
    return made;
  });
}
