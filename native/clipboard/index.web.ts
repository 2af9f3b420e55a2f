import type { Clipboard } from "./types";

export const clipboard: Clipboard = {
  // A browser can't look without reading, and reading asks the person: only leave given before counts.
  async probe() {
    // The DOM's types lack this name; a browser that lacks it too rejects.
    const { state } = await navigator.permissions.query({ name: "clipboard-read" as PermissionName });
    return { id: null, mayHaveLink: state === "granted" };
  },
  readText: async () => navigator.clipboard.readText(),
  writeText: async (text) => navigator.clipboard.writeText(text),
};
