import { useI18n } from "@/i18n/language";
import { useHighlightsEnabled } from "@/lib/night/sleepLab";
import type { SleepSummary } from "@/lib/night/types";

/** What becomes of the sound. It never promises that nothing is kept while clips are, or were for these nights. */
export function useSoundPrivacy(nights: readonly SleepSummary[]): string {
  const { t } = useI18n();
  const keepsClips = useHighlightsEnabled() || nights.some(({ events }) => events.some((event) => event.audioClipId));
  return t(keepsClips ? "reportSoundPrivacyClips" : "reportSoundPrivacy");
}
