import type { Locale } from "./locale";
import { resources, type TranslationKey } from "./tables";

export { resources, type TranslationKey };

export type TranslationParams = Readonly<Record<string, string | number | undefined>> & {
  /** Look up in this language for this call only. */
  lng?: Locale;
  /** Chooses the plural form and fills `{{count}}`. */
  count?: number;
};

type PluralStem<Key> = Key extends `${infer Stem}_other` ? Stem : never;

/** A key, or the stem of a pair of plural forms. */
export type TextKey = TranslationKey | PluralStem<TranslationKey>;

let language: Locale = "en";
const listeners = new Set<() => void>();

/** The one translation engine; the language provider alone switches it. */
export const i18n = {
  get language(): Locale {
    return language;
  },
  changeLanguage(next: Locale): void {
    if (next === language) return;
    language = next;
    listeners.forEach((listener) => listener());
  },
  subscribe(listener: () => void): () => void {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  t: translate,
};

// Only English has a form for one; the other four languages have a single form.
function pluralForm(locale: Locale, count: number): "one" | "other" {
  return locale === "en" && count === 1 ? "one" : "other";
}

function findText(locale: Locale, key: string, count: number | undefined): string | undefined {
  const table = resources[locale];
  const plural = count === undefined ? undefined : table[`${key}_${pluralForm(locale, count)}`];
  return plural ?? table[key];
}

export function translate(key: TextKey, params: TranslationParams = {}): string {
  const locale = params.lng ?? language;
  const text = findText(locale, key, params.count) ?? findText("en", key, params.count) ?? key;
  return text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string) => String(params[name] ?? placeholder));
}

export function currentLocale(): Locale {
  return language;
}
