import { requireOptionalNativeModule } from "expo";

import type { Clipboard } from "./types";

const library = () => import("expo-clipboard");

export const clipboard: Clipboard = {
  async probe() {
    const linkClipboard = requireOptionalNativeModule<Pick<Clipboard, "probe">>("ZevivuLinkClipboard");
    return linkClipboard ? linkClipboard.probe() : { id: null, mayHaveLink: await (await library()).hasStringAsync() };
  },
  readText: async () => (await library()).getStringAsync(),
  async writeText(text) {
    if (!(await (await library()).setStringAsync(text))) throw new Error("The clipboard refused the text.");
  },
};
