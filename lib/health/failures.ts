import { ApiError } from "@/lib/app/appError";

function codeOf(failure: Error): string {
  return "code" in failure && typeof failure.code === "string" ? failure.code : "";
}

export function isCursorExpired(failure: unknown): boolean {
  if (!(failure instanceof Error)) return false;
  return [failure.message, codeOf(failure).toLowerCase()].some((text) => text.includes("health_cursor_expired"));
}

/** False when only the user, or a changed request, could make the next pass succeed. */
export function isWorthRetrying(failure: unknown): boolean {
  if (failure instanceof ApiError && failure.status >= 400 && failure.status < 500 && failure.status !== 429) {
    return false;
  }
  if (!(failure instanceof Error)) return true;
  return !codeOf(failure).includes("consent") && !/permission|consent/.test(failure.message);
}
