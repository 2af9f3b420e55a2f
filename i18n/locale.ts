/** The interface languages, English first: it is the fallback everywhere. */
export const SUPPORTED_LOCALES = ["en", "zh-CN", "zh-TW", "ko", "ja"] as const;

export type Locale = (typeof SUPPORTED_LOCALES)[number];

export type LanguagePreference = "system" | Locale;

/** Each language in its own words; never translated. */
export const LANGUAGE_NAMES: Record<Locale, string> = {
  en: "English",
  "zh-CN": "简体中文",
  "zh-TW": "繁體中文",
  ko: "한국어",
  ja: "日本語",
};

export const LANGUAGE_STORAGE_KEY = "zevivu.language.v1";

export function parseLanguagePreference(value: string | null | undefined): LanguagePreference {
  return SUPPORTED_LOCALES.find((locale) => locale === value) ?? "system";
}

function localeOfTag(tag: string): Locale | null {
  const [language, ...subtags] = tag.replaceAll("_", "-").toLowerCase().split("-");
  const has = (...names: string[]) => names.some((name) => subtags.includes(name));
  switch (language) {
    case "zh":
      // The script decides before the region: zh-Hans-HK is simplified.
      if (has("hant")) return "zh-TW";
      if (has("hans")) return "zh-CN";
      return has("tw", "hk", "mo") ? "zh-TW" : "zh-CN";
    case "yue":
      return has("hans") ? "zh-CN" : "zh-TW";
    case "en":
    case "ko":
    case "ja":
      return language;
    default:
      return null;
  }
}

/** The first of the device's languages that the app speaks decides. */
export function resolveSystemLocale(tags: readonly string[]): Locale {
  for (const tag of tags) {
    const locale = localeOfTag(tag);
    if (locale) return locale;
  }
  return "en";
}

export function resolveLocale(preference: LanguagePreference, tags: readonly string[]): Locale {
  return preference === "system" ? resolveSystemLocale(tags) : preference;
}
