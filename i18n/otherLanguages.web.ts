import type * as Everywhere from "./otherLanguages";

export const bundled: typeof Everywhere.bundled = {};

/** Together they would be a quarter of the code that a browser loads before its first screen. */
export const lazy: typeof Everywhere.lazy = {
  "zh-CN": () => import("./areas.zh-CN"),
  "zh-TW": () => import("./areas.zh-TW"),
  ko: () => import("./areas.ko"),
  ja: () => import("./areas.ja"),
};
