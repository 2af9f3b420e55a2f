import { areas as english } from "./areas";
import type { Locale } from "./locale";
import { bundled, lazy } from "./otherLanguages";
import type { Areas, Table } from "./words";

type English = typeof english;

export type TranslationKey = { [Area in keyof English]: keyof English[Area] }[keyof English];

const join = (areas: Areas = {}): Table => Object.assign({}, ...Object.values(areas));

/** A key without a text in one of the other languages shows its English text. */
export const resources: Record<Locale, Table> = {
  en: join(english),
  "zh-CN": join(bundled["zh-CN"]),
  "zh-TW": join(bundled["zh-TW"]),
  ko: join(bundled.ko),
  ja: join(bundled.ja),
};

/** In a browser the tables of the other languages are empty until they are loaded. */
export async function loadLanguages(locales: readonly Locale[]): Promise<void> {
  await Promise.all(
    locales.map(async (locale) => {
      const load = lazy[locale];
      if (load) resources[locale] = join((await load()).areas);
    }),
  );
}
