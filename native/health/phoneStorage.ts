import { Directory, File, Paths } from "expo-file-system";

import { STORAGE_FOLDER, storageFiles } from "./storageFiles";

const folder = () => new Directory(Paths.document, STORAGE_FOLDER);

export async function storageDirectory(): Promise<string> {
  const directory = folder();
  directory.create({ idempotent: true, intermediates: true });
  // SQLite wants a path, not an address.
  return decodeURI(directory.uri.replace(/^file:\/\//, ""));
}

export async function deleteStorageFiles(userId: string): Promise<void> {
  for (const name of storageFiles(userId)) {
    const file = new File(folder(), name);
    if (file.exists) file.delete();
  }
}
