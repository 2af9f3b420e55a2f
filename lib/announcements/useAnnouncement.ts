import { useEffect } from "react";

import { useI18n } from "@/i18n/language";
import { isGone } from "@/lib/app/appError";
import { useScreenResource } from "@/lib/app/screenResource";

import { isAnnouncementId, type PublicAnnouncement } from "./announcement";
import { loadAnnouncement } from "./api";
import { markAnnouncementRead } from "./readRevisions";

function goneIfUnknown(failure: unknown): "gone" {
  if (isGone(failure)) return "gone";
  throw failure;
}

/** One announcement for its own screen; each load marks the revision that it brought as read. */
export function useAnnouncement(id: string) {
  const { locale } = useI18n();
  const valid = isAnnouncementId(id);
  const { data, error, refresh } = useScreenResource<PublicAnnouncement | "gone">({
    key: `announcement:${id}`,
    fetch: (_token: unknown, signal: AbortSignal) => loadAnnouncement(id, locale, signal).catch(goneIfUnknown),
    reloadOn: locale,
    enabled: valid,
    guests: true,
    keepSession: true,
  });
  const announcement = data === "gone" ? null : data;

  useEffect(() => {
    if (announcement) markAnnouncementRead(announcement.id, announcement.revision).catch(() => undefined);
  }, [announcement]);

  return { announcement, notFound: !valid || (data === "gone" && !error), error, refresh };
}
