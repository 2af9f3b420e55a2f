import { LANGUAGE_NAMES, SUPPORTED_LOCALES } from "@/i18n/locale";
import * as json from "@/lib/json/readers";

import {
  type AnnouncementAction,
  type AnnouncementContent,
  type AnnouncementTranslation,
  CATEGORIES,
  ContentError,
  isAppTarget,
  isVersion,
  isWebTarget,
  MAX_LENGTH,
  PLATFORMS,
} from "./content";
import { validateMarkdown } from "./markdown";
import { compareVersions } from "./publishing";

const NAME_LENGTH = 120;
const VERSION_LENGTH = 24;
const CONTROL_CHARACTER = /[\u0000-\u0008\u000b\u000c\u000e-\u001f]/;
const ZONED_DATE = /^\d{4}-\d{2}-\d{2}T.*(?:Z|[+-]\d{2}:\d{2})$/;

type Fields = Record<string, unknown>;

function refuse(message: string): never {
  throw new ContentError(message);
}

function checked<T>(value: unknown, read: json.Reader<T>, message: string): T {
  return json.or(read, null)(value) ?? refuse(message);
}

const record = (value: unknown) => checked(value, json.fields, "Invalid announcement content.");

function text(value: unknown, label: string, limit: number): string {
  if (typeof value !== "string" || value.length > limit)
    refuse(`${label} must be text of at most ${limit} characters.`);
  if (CONTROL_CHARACTER.test(value)) refuse(`${label} contains unsupported control characters.`);
  return value.trim();
}

function date(value: unknown): string | null {
  if (value === null) return null;
  const read = json.where(json.instant, (instant) => ZONED_DATE.test(instant));
  return new Date(checked(value, read, "Choose a valid date and time with a time zone.")).toISOString();
}

function versionLimits(given: Fields) {
  const minVersion = text(given.minVersion, "Minimum version", VERSION_LENGTH);
  const maxVersion = text(given.maxVersion, "Maximum version", VERSION_LENGTH);
  const set = [minVersion, maxVersion].filter(Boolean);
  if (!set.every(isVersion) || (set.length === 2 && compareVersions(minVersion, maxVersion) > 0)) {
    refuse("Version limits must be ordered major.minor.patch values, such as 0.1.2.");
  }
  return { minVersion, maxVersion };
}

function schedule(given: Fields) {
  const [startAt, endAt] = [date(given.startAt), date(given.endAt)];
  if (startAt && endAt && Date.parse(endAt) <= Date.parse(startAt)) refuse("Expiry must be after the start time.");
  return { startAt, endAt };
}

function cover(value: unknown): string {
  const address = text(value, "Cover URL", MAX_LENGTH.address);
  return address === "" || isWebTarget(address) ? address : refuse("Cover images must use HTTPS.");
}

function action(given: Fields): AnnouncementAction {
  const kind = checked(given.kind, json.oneOf(["none", "web", "app"]), "Choose a valid button destination.");
  const target = text(given.target, "Button destination", MAX_LENGTH.address);
  if (kind === "none") return { kind, target: "" };
  const supported = kind === "web" ? isWebTarget(target) : isAppTarget(target);
  return supported ? { kind, target } : refuse("Choose a supported app page or a valid HTTPS destination.");
}

function translation(given: Fields): AnnouncementTranslation {
  const texts = {
    title: text(given.title, "Title", MAX_LENGTH.title),
    summary: text(given.summary, "Summary", MAX_LENGTH.summary),
    body: text(given.body, "Body", MAX_LENGTH.body),
    actionLabel: text(given.actionLabel, "Button text", MAX_LENGTH.actionLabel),
  };
  validateMarkdown(texts.body);
  return texts;
}

function translationsOf(given: Fields): AnnouncementContent["translations"] {
  checked(Object.keys(given), json.list(json.oneOf(SUPPORTED_LOCALES)), "Unsupported translation language.");
  const kept: AnnouncementContent["translations"] = {};
  for (const locale of SUPPORTED_LOCALES) {
    const texts = given[locale] === undefined ? null : translation(record(given[locale]));
    if (texts && Object.values(texts).some(Boolean)) kept[locale] = texts;
  }
  return kept;
}

function checkPublishable(content: AnnouncementContent, now: number): void {
  const { translations, defaultLocale, endAt } = content;
  if (!translations[defaultLocale]) refuse("Fill in the fallback language before publishing.");
  for (const locale of SUPPORTED_LOCALES) {
    const texts = translations[locale];
    if (!texts || (texts.title && texts.body && (texts.actionLabel || content.action.kind === "none"))) continue;
    refuse(
      `Complete the title, body and button text for ${LANGUAGE_NAMES[locale]}, or clear this translation to use the fallback language.`,
    );
  }
  if (endAt && Date.parse(endAt) <= now) refuse("Choose a future expiry date.");
}

const readPlatforms = json.where(json.list(json.oneOf(PLATFORMS)), (platforms) => platforms.length > 0);

/** Checks and tidies what a publisher wrote; the first fault is thrown as a `ContentError`. */
export function parseContent(input: unknown, publishing = false, now = Date.now()): AnnouncementContent {
  const given = record(input);
  const badKind = "Choose a valid category and fallback language.";
  const badDisplay = "Choose valid display settings.";
  const name = text(given.name, "Internal name", NAME_LENGTH) || refuse("Enter an internal name.");
  const category = checked(given.category, json.oneOf(CATEGORIES), badKind);
  const defaultLocale = checked(given.defaultLocale, json.oneOf(SUPPORTED_LOCALES), badKind);
  const settings = {
    pinned: checked(given.pinned, json.boolean, badDisplay),
    importance: checked(given.importance, json.oneOf(["normal", "important"]), badDisplay),
    platforms: [...new Set(checked(given.platforms, readPlatforms, "Choose at least one platform."))],
    ...versionLimits(given),
    ...schedule(given),
    coverUrl: cover(given.coverUrl),
    action: action(record(given.action)),
  };
  const content = {
    name,
    category,
    defaultLocale,
    translations: translationsOf(record(given.translations)),
    ...settings,
  };
  if (publishing) checkPublishable(content, now);
  return content;
}

/** The same text for two drafts that say the same. */
export function contentKey(input: unknown): string {
  try {
    return JSON.stringify(parseContent(input));
  } catch {
    return JSON.stringify(input);
  }
}
