import { Directory, File, Paths } from "expo-file-system";

import type { NightFiles } from "@/lib/engine/ports";

const FOLDER = "nights";
const SOUNDS = "clip.";

/** A backup would carry the sounds of a bedroom off the phone; what lies in the cache is never in one. */
const folderOf = (name: string) => new Directory(name.startsWith(SOUNDS) ? Paths.cache : Paths.document, FOLDER);
const fileOf = (name: string) => new File(folderOf(name), name);

const namesIn = (folder: Directory) => (folder.exists ? folder.list().map((file) => file.name) : []);

export const files: NightFiles = {
  async names() {
    return [...namesIn(folderOf("")), ...namesIn(folderOf(SOUNDS))];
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
    folderOf(name).create({ intermediates: true, idempotent: true });
    const unfinished = fileOf(name.startsWith(SOUNDS) ? `${SOUNDS}unfinished` : "unfinished");
    unfinished.write(content);
    unfinished.moveSync(fileOf(name), { overwrite: true });
  },
  async remove(names) {
    for (const file of names.map(fileOf)) if (file.exists) file.delete();
  },
};
