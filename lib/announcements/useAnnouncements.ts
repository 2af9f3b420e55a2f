import type { TranslationKey } from "@/i18n/language";
import type { Locale } from "@/i18n/locale";
import { useDeviceRecord } from "@/lib/account/useRecord";
import { useConnectivity } from "@/lib/app/connectivity";
import { useScreenResource } from "@/lib/app/screenResource";

import { loadAnnouncements } from "./api";
import { readAnnouncements } from "./readRevisions";

/** The feed, loaded whenever the calling screen gains focus. Once it has loaded, a failed load goes unmentioned. */
export function useAnnouncements(language: Locale) {
  const { online } = useConnectivity();
  const read = useDeviceRecord(readAnnouncements);
  const feed = useScreenResource({
    key: "announcements",
    fetch: (_token: unknown, signal: AbortSignal) => loadAnnouncements(language, signal),
    reloadOn: language,
    guests: true,
    keepSession: true,
  });
  const failure = feed.data ? null : feed.error;
  const error: TranslationKey | null = online ? failure : "networkError";
  // Without the read marks every item would flash as new.
  return { items: read.status === "loading" ? null : feed.data, error, read: read.value, reload: feed.refresh };
}
