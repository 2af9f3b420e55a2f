import { ApiError, AppError, apiErrorKey, errorKey, isSessionExpired } from "./appError";

const GOOGLE_DOWN = "Google sign-in is unavailable right now.";

test.each([
  [500, undefined, undefined, "networkError"],
  [403, "review_anything", undefined, "reviewLoadFailed"],
  [400, "Review_anything", undefined, "networkError"],
  [401, "account_deleted", undefined, "accountDeletionPending"],
  [401, "health_consent_required", undefined, "sessionExpired"],
  [404, "deletion_not_found", undefined, "accountDeletionNotFound"],
  [404, "deletion_of_another_kind", undefined, "accountDeleteUnavailable"],
  [429, "taken", undefined, "nameTaken"],
  [429, undefined, undefined, "tooManyRequests"],
  [426, "unheard_of", undefined, "appUpdateRequired"],
  [400, undefined, GOOGLE_DOWN, "signInUnavailable"],
  [400, undefined, `${GOOGLE_DOWN}!`, "networkError"],
])("a reply of %p with the code %p reads as its own text", (status, code, message, key) => {
  expect(apiErrorKey(status, code, message)).toBe(key);
});

test.each([
  [new ApiError(500), "networkError"],
  [new AppError("campaignNotFound"), "campaignNotFound"],
  [new Error("account_data_deleted"), "healthSyncFailed"],
  [new Error("MICROPHONE PERMISSION missing, recording has failed"), "microphoneDenied"],
  [new Error("microphone\ndenied"), "healthSyncFailed"],
  [new Error("There is No Active sleep Session"), "noActiveSession"],
  ["a bare text", "healthSyncFailed"],
])("%s shows as %s", (failure, key) => {
  expect(errorKey(failure, "healthSyncFailed")).toBe(key);
});

test("only a reply of 401 ends a sign-in", () => {
  expect(isSessionExpired(new ApiError(401, "account_deleted"))).toBe(true);
  expect(isSessionExpired(new AppError("sessionExpired"))).toBe(false);
});
