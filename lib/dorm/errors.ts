import type { TranslationKey } from "@/i18n/translate";
import { ApiError } from "@/lib/app/appError";

const ERROR_KEYS = new Map<string | undefined, TranslationKey>([
  ["dorm_already_member", "dmxErrAlready"],
  ["dorm_code_invalid", "dmxErrCode"],
  ["dorm_full", "dmxErrFull"],
  ["dorm_removed", "dmxErrRemoved"],
  ["dorm_cheer_limit", "dmxErrCheerLimit"],
  ["dorm_card_limit", "dmxErrCardLimit"],
  ["dorm_night_not_found", "dmxErrCardNight"],
  ["dorm_season_running", "dmxErrSeason"],
  ["dorm_owner_only", "dmxErrGone"],
  ["dorm_not_found", "dmxErrGone"],
  ["dorm_member_not_found", "dmxErrGone"],
]);

export function dormErrorKey(failure: unknown): TranslationKey {
  return (failure instanceof ApiError && ERROR_KEYS.get(failure.code)) || "dmxErrNetwork";
}
