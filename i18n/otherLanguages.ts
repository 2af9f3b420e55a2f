import { areas as ja } from "./areas.ja";
import { areas as ko } from "./areas.ko";
import { areas as zhCN } from "./areas.zh-CN";
import { areas as zhTW } from "./areas.zh-TW";
import type { Locale } from "./locale";
import type { Areas } from "./words";

/** Phones and Node have every language from the start. */
export const bundled: Partial<Record<Locale, Areas>> = { "zh-CN": zhCN, "zh-TW": zhTW, ko, ja };

export const lazy: Partial<Record<Locale, () => Promise<{ areas: Areas }>>> = {};
