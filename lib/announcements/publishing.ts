import type { Locale } from "@/i18n/locale";

import { type AnnouncementContent, type AnnouncementTranslation, isVersion, PLATFORMS } from "./content";

export function emptyTranslation(): AnnouncementTranslation {
  return { title: "", summary: "", body: "", actionLabel: "" };
}

export function emptyContent(): AnnouncementContent {
  return {
    name: "Untitled announcement",
    category: "general",
    defaultLocale: "en",
    translations: { en: emptyTranslation() },
    pinned: false,
    importance: "normal",
    platforms: [...PLATFORMS],
    minVersion: "",
    maxVersion: "",
    startAt: null,
    endAt: null,
    coverUrl: "",
    action: { kind: "none", target: "" },
  };
}

export function compareVersions(a: string, b: string): number {
  const others = b.split(".");
  const differences = a.split(".").map((part, index) => Number(part) - Number(others[index]));
  return differences.find((difference) => difference !== 0) ?? 0;
}

export function status(schedule: Pick<AnnouncementContent, "startAt" | "endAt"> | null, now: number) {
  if (!schedule) return "draft";
  if (schedule.endAt && Date.parse(schedule.endAt) <= now) return "expired";
  return schedule.startAt && Date.parse(schedule.startAt) > now ? "scheduled" : "published";
}

/** Both version limits count. */
export function matchesClient(content: AnnouncementContent, platform: string, version: string): boolean {
  const { platforms, minVersion, maxVersion } = content;
  if (!platforms.some((one) => one === platform)) return false;
  if (!minVersion && !maxVersion) return true;
  if (!isVersion(version)) return false;
  return compareVersions(version, minVersion || version) >= 0 && compareVersions(version, maxVersion || version) <= 0;
}

/** In the wanted language, or else in the announcement's own fallback. */
export function localizedContent(content: AnnouncementContent, wanted: Locale) {
  const { translations, category, pinned, importance, coverUrl, action, startAt, endAt } = content;
  const locale = translations[wanted] ? wanted : content.defaultLocale;
  const texts = translations[locale] ?? emptyTranslation();
  const settings = { category, pinned, importance, coverUrl, action, startAt, endAt };
  return { locale, ...texts, ...settings, format: "markdown", formatVersion: 1 };
}
