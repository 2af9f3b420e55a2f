import type { Page } from "@playwright/test";

/** How each file in the page's private folders begins, by its path. */
export function storedFiles(page: Page): Promise<Record<string, string>> {
  return page.evaluate(async () => {
    const beginnings: Record<string, string> = {};
    const walk = async (folder: FileSystemDirectoryHandle, path: string) => {
      for await (const entry of folder.values()) {
        const name = `${path}/${entry.name}`;
        if (entry instanceof FileSystemDirectoryHandle) await walk(entry, name);
        else if (entry instanceof FileSystemFileHandle)
          beginnings[name] = await (await entry.getFile()).slice(0, 15).text();
      }
    };
    await walk(await navigator.storage.getDirectory(), "");
    return beginnings;
  });
}

function databaseRows(page: Page): Promise<string[]> {
  return page.evaluate(async () => {
    const answer = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const rows: string[] = [];
    for (const { name = "" } of await indexedDB.databases()) {
      const database = await answer(indexedDB.open(name));
      for (const store of database.objectStoreNames) {
        const keys = await answer(database.transaction(store).objectStore(store).getAllKeys());
        rows.push(...keys.map((key) => `${name}/${String(key)}`));
      }
      database.close();
    }
    return rows;
  });
}

function cachedAddresses(page: Page): Promise<string[]> {
  return page.evaluate(async () => {
    const requests = await Promise.all((await caches.keys()).map(async (name) => (await caches.open(name)).keys()));
    return requests.flat().map(({ url }) => url);
  });
}

/** The name of everything that the browser keeps for the app: keys, database rows, files and cached replies. */
export async function storedNames(page: Page): Promise<string[]> {
  const keys = await page.evaluate(() => Object.keys(localStorage));
  const files = Object.keys(await storedFiles(page));
  return [...keys, ...(await databaseRows(page)), ...files, ...(await cachedAddresses(page))].sort();
}
