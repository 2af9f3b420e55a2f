import type { Disk } from "./wasmDatabase";

async function folder(name: string): Promise<FileSystemDirectoryHandle> {
  return (await navigator.storage.getDirectory()).getDirectoryHandle(name, { create: true });
}

function nullIfMissing(failure: unknown): null {
  if (failure instanceof DOMException && failure.name === "NotFoundError") return null;
  throw failure;
}

/** The page's private file system. */
export const browserDisk: Disk = {
  async read(directory, name) {
    const file = await (await folder(directory)).getFileHandle(name).catch(nullIfMissing);
    return file && new Uint8Array(await (await file.getFile()).arrayBuffer());
  },
  async write(directory, name, bytes) {
    const home = await folder(directory);
    if (!bytes) return void (await home.removeEntry(name).catch(nullIfMissing));
    const stream = await (await home.getFileHandle(name, { create: true })).createWritable();
    await stream.write(bytes);
    await stream.close();
  },
};
