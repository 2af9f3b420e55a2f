import { SUPPORTED_LOCALES } from "@/i18n/locale";
import { type AnnouncementContent, PLATFORMS } from "@/lib/announcements/content";
import { contentKey, parseContent } from "@/lib/announcements/parseContent";
import { emptyContent, localizedContent, matchesClient, status } from "@/lib/announcements/publishing";
import * as json from "@/lib/json/readers";

import { checked, found } from "./body";
import type { Route } from "./http";
import { perWorld } from "./perWorld";
import { stableId, type World } from "./world";

const MAX_PAGE_SIZE = 100;

type Published = { id: string; revision: number; content: AnnouncementContent };

const published = perWorld(() => new Map<string, Published>());

export const announcementId = (name: string) => stableId(`announcement:${name}`);

/** Gives its id. Publishing other content under the same name raises the revision, which makes it unread again. */
export function publishAnnouncement(world: World, draft: Partial<AnnouncementContent>): string {
  const content = parseContent({ ...emptyContent(), ...draft }, true, world.now().getTime());
  const id = announcementId(content.name);
  const before = published(world).get(id);
  if (before && contentKey(before.content) === contentKey(content)) return id;
  published(world).set(id, { id, revision: (before?.revision ?? 0) + 1, content });
  return id;
}

function pinnedThenNewest({ content: a }: Published, { content: b }: Published): number {
  return Number(b.pinned) - Number(a.pinned) || (b.startAt ?? "").localeCompare(a.startAt ?? "");
}

/** What this client may see now, in its language. */
function feedFor(world: World, query: URLSearchParams) {
  const platform = checked(query.get("platform"), json.oneOf(PLATFORMS));
  const locale = checked(query.get("locale"), json.oneOf(SUPPORTED_LOCALES));
  return [...published(world).values()]
    .filter(({ content }) => status(content, world.now().getTime()) === "published")
    .filter(({ content }) => matchesClient(content, platform, query.get("version") ?? ""))
    .sort(pinnedThenNewest)
    .map(({ id, revision, content }) => ({ id, revision, ...localizedContent(content, locale) }));
}

export const announcementRoutes: Route[] = [
  {
    method: "GET",
    path: "/announcements",
    open: true,
    answer({ query }, world) {
      const limit = checked(Number(query.get("limit") ?? MAX_PAGE_SIZE), json.between(1, MAX_PAGE_SIZE, json.integer));
      const offset = checked(Number(query.get("offset")), json.count);
      const feed = feedFor(world, query);
      return { announcements: feed.slice(offset, offset + limit), hasMore: offset + limit < feed.length };
    },
  },
  {
    method: "GET",
    path: "/announcements/:id",
    open: true,
    answer: ({ params, query }, world) => ({
      announcement: found(feedFor(world, query).find(({ id }) => id === params.id)),
    }),
  },
];
