import * as json from "@/lib/json/readers";

import {
  type AnnouncementAction,
  type AnnouncementContent,
  type AnnouncementTranslation,
  type AppTarget,
  CATEGORIES,
  isAppTarget,
  isWebTarget,
  MAX_LENGTH,
  UUID,
} from "./content";

/** An announcement as the app gets it, in one language. */
export type PublicAnnouncement = { id: string; revision: number } & AnnouncementTranslation &
  Pick<AnnouncementContent, "category" | "importance" | "coverUrl" | "action" | "startAt">;

export type AnnouncementTab = "events" | "updates";

/** The highest revision read of each announcement. */
export type ReadRevisions = Record<string, number>;

export function isAnnouncementId(value: unknown): value is string {
  return typeof value === "string" && UUID.test(value);
}

export function announcementTab(category: PublicAnnouncement["category"]): AnnouncementTab {
  return category === "activity" ? "events" : "updates";
}

export function isAnnouncementUnread(id: string, revision: number, read: ReadRevisions): boolean {
  return (read[id] ?? 0) < revision;
}

/** Where the button may lead; null for anything else that a server might ask for. */
export function announcementAction(action: {
  kind: unknown;
  target: string;
}): { kind: "app"; target: AppTarget } | { kind: "web"; target: string } | null {
  const { kind, target } = action;
  if (kind === "app" && isAppTarget(target)) return { kind, target };
  return kind === "web" && isWebTarget(target) ? { kind, target } : null;
}

const upTo = (limit: number) => json.where(json.string, (text) => text.length <= limit);

export const readRevision = json.between(1, Number.MAX_SAFE_INTEGER, json.integer);

function readAction(value: unknown): AnnouncementAction {
  const { kind, target } = Array.isArray(value) ? json.fieldsOf(value) : json.fields(value);
  const usable = announcementAction({ kind, target: json.or(upTo(MAX_LENGTH.address), "")(target) });
  return usable ?? { kind: "none", target: "" };
}

const readFormat = json.object({ format: json.oneOf(["markdown"]), formatVersion: json.oneOf([1]) });

const readFields = json.object<PublicAnnouncement>({
  id: json.guarded(isAnnouncementId),
  revision: readRevision,
  title: upTo(MAX_LENGTH.title),
  summary: upTo(MAX_LENGTH.summary),
  body: upTo(MAX_LENGTH.body),
  actionLabel: upTo(MAX_LENGTH.actionLabel),
  category: json.oneOf(CATEGORIES),
  importance: (value) => (value === "important" ? value : "normal"),
  coverUrl: json.or(json.where(json.string, isWebTarget), ""),
  action: readAction,
  startAt: (value) => (value === null ? null : json.instant(value)),
});

export function parsePublicAnnouncement(value: unknown): PublicAnnouncement {
  readFormat(value);
  return readFields(value);
}
