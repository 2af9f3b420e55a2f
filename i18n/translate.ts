import type { Locale } from "./locale";
import { resources, type TranslationKey, type ValuedKey, type Values } from "./tables";

export { resources, type TranslationKey, type ValuedKey };

export type TranslationParams = Readonly<Record<string, string | number | undefined>> & {
  /** Look up in this language for this call only. */
  lng?: Locale;
  /** Chooses the plural form and fills `{{count}}`. */
  count?: number;
};

/** The key of any text; whoever uses one must bring values, as it may want some. */
export type TextKey = TranslationKey | ValuedKey;

let language: Locale = "en";
const listeners = new Set<() => void>();

// Only English has a form for one; the other four languages have a single form.
function pluralForm(locale: Locale, count: number): "one" | "other" {
  return locale === "en" && count === 1 ? "one" : "other";
}

function findText(locale: Locale, key: string, count: number | undefined): string | undefined {
  const table = resources[locale];
  const plural = count === undefined ? undefined : table[`${key}_${pluralForm(locale, count)}`];
  return plural ?? table[key];
}

function wordsFor(key: TextKey, params: TranslationParams): string {
  const locale = params.lng ?? language;
  const text = findText(locale, key, params.count) ?? findText("en", key, params.count) ?? key;
  return text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string) => String(params[name] ?? placeholder));
}

/** A text that wants values can't be had without them. */
export type Translate = {
  (key: TranslationKey, params?: TranslationParams): string;
  <Key extends TextKey>(key: Key, params: TranslationParams & Values<Key>): string;
};

/** Translates into one language; without it, into the current one. */
export const translatorOf =
  (lng?: Locale): Translate =>
  (key: TextKey, params?: TranslationParams) =>
    wordsFor(key, { lng, ...params });

export const translate = translatorOf();

export function currentLocale(): Locale {
  return language;
}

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
