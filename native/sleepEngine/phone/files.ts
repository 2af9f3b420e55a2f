import { Directory, File, Paths } from "expo-file-system";

import type { NightFiles } from "@/lib/engine/ports";

const FOLDER = "nights";
const SOUNDS = "clip.";

/** A backup would carry the sounds of a bedroom off the phone; what lies in the cache is never in one. */
const folderOf = (name: string) => new Directory(name.startsWith(SOUNDS) ? Paths.cache : Paths.document, FOLDER);
const fileOf = (name: string) => new File(folderOf(name), name);

/** The suffix of the temporary file that replaces an older one. */
const NEXT = ".next";

/**
 * The system removes an old file before the new one gets its name. Should the app die in between, the new one is
 * complete and stands in.
 */
const find = (name: string) => [fileOf(name), fileOf(name + NEXT)].find((file) => file.exists);

function namesIn(folder: Directory): string[] {
  const names = folder.exists ? folder.list().map((file) => file.name) : [];
  return names.map((name) => (name.endsWith(NEXT) ? name.slice(0, -NEXT.length) : name));
}

export const files: NightFiles = {
  async names() {
    return [...new Set([...namesIn(folderOf("")), ...namesIn(folderOf(SOUNDS))])];
  },
  async text(name) {
    return (await find(name)?.text()) ?? null;
  },
  async bytes(name) {
    return (await find(name)?.arrayBuffer()) ?? null;
  },
  async write(name, content) {
    folderOf(name).create({ intermediates: true, idempotent: true });
    const next = fileOf(name + NEXT);
    next.write(content);
    next.moveSync(fileOf(name), { overwrite: true });
  },
  async remove(names) {
    for (const file of names.flatMap((name) => [fileOf(name), fileOf(name + NEXT)])) if (file.exists) file.delete();
  },
};
