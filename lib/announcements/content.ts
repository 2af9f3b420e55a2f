import type { Locale } from "@/i18n/locale";
import { isHttpsUrl } from "@/lib/http/httpsUrl";

export const CATEGORIES = ["general", "update", "maintenance", "activity"] as const;
export const PLATFORMS = ["ios", "android", "web"] as const;
export const UUID = /^[0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i;

/** In UTF-16 code units. */
export const MAX_LENGTH = { title: 120, summary: 300, body: 30_000, actionLabel: 60, address: 2000 } as const;

const APP_TARGETS = ["/rewards", "/invite", "/challenge", "/account", "/language"] as const;
const BATTLE_TARGET_PREFIX = "/battle/";
const VERSION = /^(?:0|[1-9]\d{0,5})(?:\.(?:0|[1-9]\d{0,5})){2}$/;

export type AnnouncementCategory = (typeof CATEGORIES)[number];
export type AppTarget = (typeof APP_TARGETS)[number] | `${typeof BATTLE_TARGET_PREFIX}${string}`;
export type AnnouncementAction = { kind: "none" | "web" | "app"; target: string };
export type AnnouncementTranslation = { title: string; summary: string; body: string; actionLabel: string };

/** An announcement as it is published, in all its languages. */
export type AnnouncementContent = {
  /** For the publisher; the app never shows it. */
  name: string;
  category: AnnouncementCategory;
  defaultLocale: Locale;
  translations: Partial<Record<Locale, AnnouncementTranslation>>;
  pinned: boolean;
  importance: "normal" | "important";
  platforms: (typeof PLATFORMS)[number][];
  minVersion: string;
  maxVersion: string;
  startAt: string | null;
  endAt: string | null;
  coverUrl: string;
  action: AnnouncementAction;
};

/** Its message is for the publisher, in English. */
export class ContentError extends Error {
  override name = "ContentError";
}

/** The only places in the app that an announcement may open. */
export function isAppTarget(text: string): text is AppTarget {
  if (text.startsWith(BATTLE_TARGET_PREFIX)) return UUID.test(text.slice(BATTLE_TARGET_PREFIX.length));
  return APP_TARGETS.some((target) => target === text);
}

/** The length comes first: an address of any size may arrive, and taking one apart costs time. */
export function isWebTarget(text: string): boolean {
  return text.length <= MAX_LENGTH.address && isHttpsUrl(text);
}

export function battleTarget(battleId: string): AppTarget {
  return `${BATTLE_TARGET_PREFIX}${battleId}`;
}

export function isVersion(text: string): boolean {
  return VERSION.test(text);
}
