const WITH_SCRIPT: Record<string, string> = { "zh-CN": "zh-Hans-CN", "zh-TW": "zh-Hant-TW" };

/** The tag to give to `Intl`. iOS lists Chinese only with its script, so Hermes would take "zh-TW" for plain "zh". */
export const intlLocale = (locale: string) => WITH_SCRIPT[locale] ?? locale;
