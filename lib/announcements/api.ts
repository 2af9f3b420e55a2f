import { Platform } from "react-native";

import type { Locale } from "@/i18n/locale";
import { AppError } from "@/lib/app/appError";
import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";
import { device } from "@/native/device";

import { isAnnouncementId, parsePublicAnnouncement, type PublicAnnouncement } from "./announcement";
import { isVersion, PLATFORMS } from "./content";

const PAGE_SIZE = 100;
const MAX_PAGES = 5;

/** Says who is asking, for the server publishes by platform, language and version. */
function announcementQuery(locale: Locale, offset?: number): string {
  const platform = PLATFORMS.find((name) => name === Platform.OS);
  if (!platform) throw new AppError("networkError");
  const version = device.appVersion ?? "";
  return new URLSearchParams({
    platform,
    locale,
    ...(offset !== undefined && { limit: String(PAGE_SIZE), offset: String(offset) }),
    ...(isVersion(version) && { version }),
  }).toString();
}

const parseAnnouncementPage = json.map(
  json.object({ announcements: json.list(json.unknown), hasMore: json.boolean }),
  ({ announcements, hasMore }) => ({
    announcements: json.goodRows(parsePublicAnnouncement)(announcements),
    received: announcements.length,
    hasMore,
  }),
);

export async function loadAnnouncements(locale: Locale, signal?: AbortSignal): Promise<PublicAnnouncement[]> {
  const items: PublicAnnouncement[] = [];
  let offset = 0;
  for (let pages = 0; pages < MAX_PAGES; pages += 1) {
    const page = parseAnnouncementPage(await api(`/announcements?${announcementQuery(locale, offset)}`, { signal }));
    items.push(...page.announcements);
    if (!page.hasMore || page.received === 0) break;
    offset += page.received;
  }
  return items;
}

export async function loadAnnouncement(id: string, locale: Locale, signal?: AbortSignal): Promise<PublicAnnouncement> {
  if (!isAnnouncementId(id)) throw new AppError("networkError");
  const reply = await api(`/announcements/${id}?${announcementQuery(locale)}`, { signal });
  return json.field("announcement", parsePublicAnnouncement)(reply);
}
