import type { TranslationKey } from "@/i18n/translate";

/** A failure that the user can read: its message is a translation key. */
export class AppError extends Error {
  override name = "AppError";

  constructor(readonly translationKey: TranslationKey) {
    super(translationKey);
  }
}

/** A failed reply of the server. */
export class ApiError extends AppError {
  override name = "ApiError";

  constructor(
    readonly status: number,
    readonly code?: string,
    serverMessage?: string,
  ) {
    super(apiErrorKey(status, code, serverMessage));
  }
}

export function isSessionExpired(failure: unknown): boolean {
  return failure instanceof ApiError && failure.status === 401;
}

/** Any other failure of a call leaves open whether the server did what it was asked. */
export function isRefused(failure: unknown): boolean {
  return failure instanceof ApiError && failure.status < 500;
}

/** What the call named is no longer there. */
export function isGone(failure: unknown): boolean {
  return failure instanceof ApiError && failure.status === 404;
}

/** For the failures of calls about one thing: says in words that it is no longer there. */
export const goneAs =
  (key: TranslationKey) =>
  (failure: unknown): never => {
    throw isGone(failure) ? new AppError(key) : failure;
  };

type Row = readonly [test: string | number, key: TranslationKey];

/** Tried from the top: a whole code, the start of a code (ending in `*`), or a status. */
const SERVER_ERRORS: readonly Row[] = [
  ["review_*", "reviewLoadFailed"],
  ["push_registration_*", "pushTestRegistrationFailed"],
  ["push_test_unavailable", "pushTestUnavailable"],
  ["push_test_unconfirmed", "pushTestUnconfirmed"],
  ["push_test_rejected", "pushTestRejected"],
  ["push_test_forbidden", "pushTestUnavailable"],
  ["push_test_invalid", "pushTestRegistrationFailed"],
  ["account_deletion_pending", "accountDeletionPending"],
  ["account_deleted", "accountDeletionPending"],
  ["deletion_identity_mismatch", "accountDeletionIdentityMismatch"],
  ["deletion_reauthenticate", "accountDeleteReauthenticate"],
  ["deletion_not_found", "accountDeletionNotFound"],
  ["deletion_cannot_cancel", "accountDeleteCannotCancel"],
  ["deletion_*", "accountDeleteUnavailable"],
  ["insufficient_sup", "supNotEnough"],
  ["own_recipe", "recipeTipOwn"],
  ["recipe_daily_limit", "recipeDailyLimit"],
  ["recipe_duplicate", "recipeDuplicate"],
  ["recipe_nights_required", "recipeNightsRequired"],
  ["feature_disabled", "featureUnavailable"],
  ["apple_invalid", "appleSigninWasNotCompletedPleaseTryAgain"],
  ["apple_unavailable", "appleSignInUnavailable"],
  ["google_unavailable", "signInUnavailable"],
  [401, "sessionExpired"],
  ["campaign_result_not_revealed", "campaignAwaitingReveal"],
  ["campaign_claim_expired", "campaignExpired"],
  ["campaign_cancelled", "campaignCancelled"],
  ["campaign_not_claimable", "campaignNotClaimable"],
  ["campaign_participation_not_found", "campaignNotFound"],
  ["campaign_not_found", "campaignNotFound"],
  ["health_service_unavailable", "healthServiceUnavailable"],
  ["health_sync_disabled", "healthServiceUnavailable"],
  ["health_consent_required", "healthConsentRequired"],
  ["health_report_not_found", "healthReportNotFound"],
  ["health_*", "healthSyncFailed"],
  ["google_invalid", "googleSigninWasNotCompletedPleaseTryAgain"],
  ["invalid", "nameInvalid"],
  ["locked", "nameLocked"],
  ["taken", "nameTaken"],
  [426, "appUpdateRequired"],
  [429, "tooManyRequests"],
];

function matches(test: string | number, status: number, code: string | undefined): boolean {
  if (typeof test === "number") return test === status;
  if (code === undefined) return false;
  return test.endsWith("*") ? code.startsWith(test.slice(0, -1)) : code === test;
}

export function apiErrorKey(status: number, code?: string, serverMessage?: string): TranslationKey {
  const row = SERVER_ERRORS.find(([test]) => matches(test, status, code));
  if (row) return row[1];
  return serverMessage === "Google sign-in is unavailable right now." ? "signInUnavailable" : "networkError";
}

/** Words in the messages of the device's own failures; the first match gives the key. */
const DEVICE_ERRORS: readonly (readonly [RegExp, TranslationKey])[] = [
  [/health_vitals_needs_update/i, "healthVitalsNeedsUpdate"],
  [/health_vitals_read_failed|health_vitals_too_large/i, "healthVitalsReadFailed"],
  [/ACCOUNT_DELETE_NEEDS_UPDATE/i, "accountDeleteNeedsUpdate"],
  [/HIGHLIGHT_PHOTOS_DENIED/i, "highlightPhotosDenied"],
  [/HIGHLIGHT_AUDIO_MISSING/i, "highlightAudioNotSaved"],
  [/HIGHLIGHT_SAVE_UNAVAILABLE/i, "highlightSaveNeedsUpdate"],
  [/health_permission_required/i, "healthPermissionNeeded"],
  [/health_unavailable|health_store_unavailable/i, "healthUnavailable"],
  [/WAKE_ALARM_DENIED/i, "wakeAlarmDenied"],
  [/WAKE_ALARM_FAILED/i, "wakeAlarmFailed"],
  [/microphone.*(denied|permission)|record_audio/i, "microphoneDenied"],
  [/already (running|active)/i, "sessionAlreadyRunning"],
  [/no (sleep|active).*session/i, "noActiveSession"],
  [/microphone could not|recording.*failed/i, "microphoneUnavailable"],
  [/sleep engine is unavailable/i, "sleepEngineUnavailable"],
];

/** The text to show for any failure; the fallback serves failures that nothing recognises. */
export function errorKey(failure: unknown, fallback: TranslationKey): TranslationKey {
  if (failure instanceof AppError) return failure.translationKey;
  const message = failure instanceof Error ? failure.message : "";
  return DEVICE_ERRORS.find(([pattern]) => pattern.test(message))?.[1] ?? fallback;
}
