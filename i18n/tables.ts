import { areas } from "./areas";
import type { Locale } from "./locale";

type Areas = typeof areas;

export type TranslationKey = { [Area in keyof Areas]: keyof Areas[Area]["en"] }[keyof Areas];

type Table = Readonly<Partial<Record<string, string>>>;

function join(locale: Locale): Table {
  return Object.assign({}, ...Object.values(areas).map((area) => area[locale]));
}

/** A key without a text in one of the other languages shows its English text. */
export const resources: Record<Locale, Table> = {
  en: join("en"),
  "zh-CN": join("zh-CN"),
  "zh-TW": join("zh-TW"),
  ko: join("ko"),
  ja: join("ja"),
};
