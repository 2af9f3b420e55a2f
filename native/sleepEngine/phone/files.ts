import { Directory, File, Paths } from "expo-file-system";

import type { NightFiles } from "@/lib/engine/ports";

const FOLDER = "nights";
const UNFINISHED = ".new";

/** A backup would carry the sounds of a bedroom off the phone; what lies in the cache is never in one. */
const folderOf = (name: string) => new Directory(name.startsWith("clip.") ? Paths.cache : Paths.document, FOLDER);
const fileOf = (name: string) => new File(folderOf(name), name);

const namesIn = (folder: Directory) => (folder.exists ? folder.list().map((file) => file.name) : []);

export const files: NightFiles = {
  async names() {
    return [...namesIn(folderOf("")), ...namesIn(folderOf("clip."))];
  },
  async text(name) {
    const file = fileOf(name);
    return file.exists ? file.text() : null;
  },
  async bytes(name) {
    const file = fileOf(name);
    return file.exists ? file.arrayBuffer() : null;
  },
  async write(name, content) {
    const folder = folderOf(name);
    folder.create({ intermediates: true, idempotent: true });
    const unfinished = new File(folder, name + UNFINISHED);
    unfinished.write(content);
    await unfinished.move(new File(folder, name), { overwrite: true });
  },
  async remove(names) {
    for (const file of names.map(fileOf)) if (file.exists) file.delete();
  },
};
