import { requireOptionalNativeModule } from "expo";

import type { Clipboard } from "./types";

const library = () => import("expo-clipboard");
/** Since the app started. An iPhone asks the person for leave at each reading. */
let read = false;

export const clipboard: Clipboard = {
  async probe() {
    const linkClipboard = requireOptionalNativeModule<Pick<Clipboard, "probe">>("ZevivuLinkClipboard");
    if (linkClipboard) return linkClipboard.probe();
    return { id: null, mayHaveLink: !read && (await (await library()).hasStringAsync()) };
  },
  async readText() {
    read = true;
    return (await library()).getStringAsync();
  },
  async writeText(text) {
    if (!(await (await library()).setStringAsync(text))) throw new Error("The clipboard refused the text.");
  },
};
