import { getCalendars, getLocales } from "expo-localization";
import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useState } from "react";
import { AppState, Platform } from "react-native";

import { keyValueStore } from "@/native/keyValueStore";

import { clearFormatters, formattersOf, formatTime } from "./format";
import {
  LANGUAGE_STORAGE_KEY,
  type LanguagePreference,
  type Locale,
  parseLanguagePreference,
  resolveLocale,
  resolveSystemLocale,
} from "./locale";
import { loadLanguages } from "./tables";
import { i18n, translatorOf } from "./translate";

export * from "./format";
export * from "./locale";
export * from "./translate";

/** The device's languages, most preferred first. */
export function deviceLanguages(): string[] {
  return getLocales().map((locale) => locale.languageTag);
}

/** The time of day of `date`, with the 12- or 24-hour clock that the device uses. */
export function formatLocalClock(date: Date | number, locale?: Locale): string {
  return formatTime(date, getCalendars()[0]?.uses24hourClock, locale);
}

/** Notifications are written in the device's language, so it loads too. A failed load leaves the English texts. */
async function loadWords(preference: LanguagePreference, tags: string[]): Promise<void> {
  await loadLanguages([resolveLocale(preference, tags), resolveSystemLocale(tags)]).catch(() => undefined);
}

type Language = {
  /** True once the stored choice is in force; never false again. */
  ready: boolean;
  locale: Locale;
  /** The language that the device alone would give. */
  systemLocale: Locale;
  preference: LanguagePreference;
  setPreference(value: LanguagePreference): Promise<void>;
};

const LanguageContext = createContext<Language | null>(null);

export function LanguageProvider({ children }: { children: ReactNode }) {
  const [tags, setTags] = useState(deviceLanguages);
  const [preference, setStoredPreference] = useState<LanguagePreference>("system");
  const [ready, setReady] = useState(false);
  const locale = resolveLocale(preference, tags);
  const systemLocale = resolveSystemLocale(tags);

  useEffect(() => {
    let mounted = true;
    const start = async () => {
      const stored = parseLanguagePreference(await keyValueStore.getItem(LANGUAGE_STORAGE_KEY).catch(() => null));
      await loadWords(stored, deviceLanguages());
      if (!mounted) return;
      i18n.changeLanguage(resolveLocale(stored, deviceLanguages()));
      setStoredPreference(stored);
      setReady(true);
    };
    void start();
    return () => {
      mounted = false;
    };
  }, []);

  useEffect(() => {
    if (!ready) return;
    i18n.changeLanguage(locale);
    // A browser picks the voice that reads a page, and the shapes of its characters, by this.
    if (Platform.OS === "web") document.documentElement.lang = locale;
  }, [ready, locale]);

  useEffect(() => {
    const subscription = AppState.addEventListener("change", async (state) => {
      if (state !== "active") return;
      clearFormatters();
      const current = deviceLanguages();
      await loadWords("system", current);
      setTags((held) => (current.join() === held.join() ? held : current));
    });
    return () => subscription.remove();
  }, []);

  const setPreference = useCallback(async (value: LanguagePreference) => {
    await loadLanguages([resolveLocale(value, deviceLanguages())]);
    await keyValueStore.setItem(LANGUAGE_STORAGE_KEY, value);
    i18n.changeLanguage(resolveLocale(value, deviceLanguages()));
    setStoredPreference(value);
  }, []);

  const value = useMemo(
    () => ({ ready, locale, systemLocale, preference, setPreference }),
    [ready, locale, systemLocale, preference, setPreference],
  );
  return <LanguageContext.Provider value={value}>{children}</LanguageContext.Provider>;
}

export function useI18n() {
  const language = useContext(LanguageContext);
  if (!language) throw new Error("useI18n must be used inside LanguageProvider");
  const { locale, ready } = language;
  // A new function for each language, so that memoized texts are recomputed.
  const t = useMemo(() => translatorOf(ready ? locale : undefined), [locale, ready]);
  // The same goes for the formatters: the compiler would keep `formatNumber(value)` across a change of language.
  const formatters = useMemo(
    () => ({ ...formattersOf(locale), formatLocalClock: (date: Date | number) => formatLocalClock(date, locale) }),
    [locale],
  );
  return useMemo(() => ({ ...language, ...formatters, t }), [language, formatters, t]);
}

/** What `useI18n` gives; functions that word something for a screen take it, or a `Pick` of it. */
export type I18n = ReturnType<typeof useI18n>;
