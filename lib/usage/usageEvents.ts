/*
 * Reports usage events and screens to the analytics client. An event goes through trackUsageEvent,
 * which gets the shared client and lets usageParameters pick the fields that may go out. The
 * functions for highlights, shares and sign-ins build such events and send them without making
 * their callers wait. The client's start is kept in one module variable; an account deletion
 * clears it and switches collection off, and the next event allowed after that starts it again.
 */
import type { TranslationKey } from "@/i18n/translate";
import { accountDataBlocked, registerAccountTeardown } from "@/lib/app/accountData";
import { errorKey } from "@/lib/app/appError";
import { loadUsageAnalytics, type UsageAnalytics } from "@/native/usageAnalytics";

export type UsageFailureReason =
  "permission_denied" | "unavailable" | "session_state" | "network" | "storage" | "unknown";

export type HighlightFailureReason = "unavailable" | "missing_recording" | "playback_failed";

export type HighlightSurface = "home" | "night" | "detail";
type AccountMethod = "google" | "apple" | "guest";
type AccountMode = "guest" | "authenticated" | "signed_out";

/** Everything the app reports about its use. A name brings its own fields; nothing else leaves the app. */
export type UsageEvent =
  | {
      name: "highlight_play";
      kind: string;
      surface: HighlightSurface;
      result: "started" | "failed";
      reason_code?: HighlightFailureReason;
    }
  | { name: "highlight_saved" | "highlight_deleted"; kind: string }
  | { name: "leaderboard"; board: "sleep" | "sup" }
  | { name: "announcement"; action: "opened" | "pressed"; category: string; action_kind?: "app" | "web" }
  | { name: "quest"; quest: string; period: "daily" | "weekly" | "dorm"; result: "started" | "completed" }
  | {
      name: "sleep";
      result: "started" | "start_failed" | "stop_failed" | "completed";
      completion?: "recovered" | "manual";
      reason_code?: UsageFailureReason;
    }
  | {
      name: "account_entry";
      method: AccountMethod;
      auth_mode: AccountMode;
      result: "success" | "not_completed" | "failed";
      reason_code?: UsageFailureReason;
    }
  | { name: "buddy_confirmed"; buddy: string }
  | { name: "share"; content_type: "invite" | "sleep_score"; result: "unknown" | "failed" }
  | { name: "launch_intro"; action: string; replay: 0 | 1; goal?: string; beat?: string; kind?: string }
  | {
      name: "challenge";
      result: "joined" | "rejoined" | "join_failed" | "completed" | "failed";
      challenge_days: number;
      reason_code?: "storage";
    };

/** A field that always goes out, or one that goes only with certain values of another field. */
type Parameter = string | { field: string; when: string; is: readonly string[] };

/**
 * The type demands an entry for each event name, but the fields are plain strings: the compiler
 * doesn't notice a misspelt or forgotten one, and that field just stays behind. A new field
 * therefore has to be added both to UsageEvent and here.
 */
const PARAMETERS: Record<UsageEvent["name"], readonly Parameter[]> = {
  highlight_play: ["kind", "surface", "result", { field: "reason_code", when: "result", is: ["failed"] }],
  highlight_saved: ["kind"],
  highlight_deleted: ["kind"],
  leaderboard: ["board"],
  announcement: ["action", "category", { field: "action_kind", when: "action", is: ["pressed"] }],
  quest: ["quest", "period", "result"],
  sleep: [
    "result",
    { field: "completion", when: "result", is: ["completed"] },
    { field: "reason_code", when: "result", is: ["start_failed", "stop_failed"] },
  ],
  account_entry: ["method", "auth_mode", "result", "reason_code"],
  buddy_confirmed: ["buddy"],
  share: ["content_type", "result"],
  launch_intro: [
    "action",
    "replay",
    { field: "goal", when: "action", is: ["goal"] },
    { field: "beat", when: "action", is: ["beat", "skip", "interact"] },
    { field: "kind", when: "action", is: ["interact"] },
  ],
  challenge: ["result", "challenge_days", { field: "reason_code", when: "result", is: ["join_failed"] }],
};

/**
 * Walks the table instead of the event, so a field not listed there can't slip through. A "sleep"
 * event with result "completed", completion "manual" and a reason_code gives result and
 * completion; the reason needs "start_failed" or "stop_failed".
 */
function usageParameters(event: UsageEvent): Record<string, string | number> {
  // Widened so that a field can be read by its name, whichever kind of event this is.
  const given: Readonly<Record<string, string | number | undefined>> = event;
  const parameters: Record<string, string | number> = {};
  for (const parameter of PARAMETERS[event.name]) {
    const always = typeof parameter === "string";
    const field = always ? parameter : parameter.field;
    const value = given[field];
    // A missing deciding field becomes the text "undefined", which is in none of the lists, so the
    // dependent field is left out.
    const wanted = always || parameter.is.includes(String(given[parameter.when]));
    // Compared with undefined, not tested for truth: a replay of 0 has to go out.
    if (wanted && value !== undefined) parameters[field] = value;
  }
  return parameters;
}

/**
 * Holds the promise, not the client, so events that come during the start share it. Null means
 * that no start was made, or that collection was stopped since.
 */
let started: Promise<UsageAnalytics | null> | null = null;

async function start(): Promise<UsageAnalytics | null> {
  const analytics = await loadUsageAnalytics();
  // The loader may give no client; that null is then the result of the start, and events are
  // dropped.
  await analytics?.collect(true);
  return analytics;
}

/**
 * Ends collection for the pause and for the account teardown. The teardown calls it even when
 * nothing was started in this run, so it loads the client itself instead of relying on the
 * variable.
 */
async function stopCollecting(): Promise<void> {
  // Waits for a start under way; otherwise its collect(true) could land after the collect(false)
  // below. This can't throw, as client() turns a failed start into null.
  await started;
  // Cleared before collection is switched off, so the next event makes a new start even if that
  // call fails.
  started = null;
  await (await loadUsageAnalytics())?.collect(false);
}

registerAccountTeardown(stopCollecting);

/**
 * A deletion may wait for the server through many starts of the app, and the service starts before the app's own code:
 * so collection is off from the first moment on, until the first event after the deletion.
 */
export async function pauseUsageAnalytics(): Promise<void> {
  // The wipe tries again.
  if (started) await stopCollecting().catch(() => undefined);
}

/** One start serves the whole run. None begins while an account is being deleted. */
async function client(): Promise<UsageAnalytics | null> {
  if (accountDataBlocked()) return null;
  // A failed start is kept as null and not tried again until stopCollecting clears the variable.
  // Without the catch, each later event would fail on the same rejected promise.
  started ??= start().catch((failure: unknown) => {
    console.warn("Usage analytics could not start", failure);
    return null;
  });
  const analytics = await started;
  // Asked a second time because a deletion may have begun during the wait for the start.
  return accountDataBlocked() ? null : analytics;
}

export async function analyticsEnabled(): Promise<boolean> {
  return (await client()) !== null;
}

/** True once the analytics client has the event; never fails. */
export async function trackUsageEvent(event: UsageEvent): Promise<boolean> {
  const analytics = await client();
  if (!analytics) return false;
  try {
    await analytics.logEvent(event.name, usageParameters(event));
    return true;
  } catch (failure) {
    console.warn(`Usage event ${event.name} was not sent`, failure);
    // False tells the usage milestones to take their receipt back, so the event can go out another
    // time.
    return false;
  }
}

export async function trackScreen(name: string): Promise<void> {
  // Null while an account is being deleted or when there is no client; the view is then dropped
  // without a warning.
  const analytics = await client();
  try {
    await analytics?.logScreenView({ screen_name: name, screen_class: name });
  } catch (failure) {
    console.warn("A screen view was not sent", failure);
  }
}

/** The account wipe's last step. */
export async function resetUsageAnalytics(): Promise<void> {
  // Goes to the loader directly: client() gives null while account data is blocked, and the reset
  // would be skipped.
  await (await loadUsageAnalytics())?.reset();
}

/**
 * Groups the app's error keys into the few reasons that are reported. A key without an entry
 * counts as "unknown", so a new error needs a line here only if it should be told apart.
 */
const FAILURE_REASONS: Partial<Record<TranslationKey, UsageFailureReason>> = {
  microphoneDenied: "permission_denied",
  highlightPhotosDenied: "permission_denied",
  sleepEngineUnavailable: "unavailable",
  microphoneUnavailable: "unavailable",
  signInUnavailable: "unavailable",
  sessionAlreadyRunning: "session_state",
  noActiveSession: "session_state",
  networkError: "network",
  tooManyRequests: "network",
  sessionStorageUnavailable: "storage",
};

export function usageFailureReason(key: TranslationKey): UsageFailureReason {
  return FAILURE_REASONS[key] ?? "unknown";
}

const HIGHLIGHT_KINDS = ["snore", "talk", "cough"];

export function trackHighlightUsage(
  name: "highlight_play" | "highlight_saved" | "highlight_deleted",
  kind: string,
  surface?: HighlightSurface,
  result?: "started" | "failed",
  reasonCode?: HighlightFailureReason,
): void {
  // Another kind is dropped without a report, whatever happened to the highlight.
  if (!HIGHLIGHT_KINDS.includes(kind)) return;
  // Surface, result and reason count only for a play; saving and deleting ignore them.
  if (name !== "highlight_play") {
    void trackUsageEvent({ name, kind });
    return;
  }
  // A play with missing details isn't reported at all, and a failed one needs its reason.
  if (!surface || !result || (result === "failed" && !reasonCode)) return;
  // A reason passed along with "started" does no harm, as usageParameters leaves it out.
  void trackUsageEvent({ name, kind, surface, result, reason_code: reasonCode });
}

/** Runs a share; whether the person really shared stays unknown. */
export async function shareWithAnalytics<T>(
  contentType: "invite" | "sleep_score",
  share: () => Promise<T>,
): Promise<T> {
  try {
    const result = await share();
    // Not awaited, so the caller has its result without waiting for the analytics. No rejection
    // goes unhandled, as trackUsageEvent turns failures into false.
    void trackUsageEvent({ name: "share", content_type: contentType, result: "unknown" });
    return result;
  } catch (failure) {
    void trackUsageEvent({ name: "share", content_type: contentType, result: "failed" });
    // Passed on unchanged: the report doesn't replace the caller's own error handling.
    throw failure;
  }
}

/** Runs one step of a sign-in and reports how it ended. */
export async function trackAccountEntry<T>(
  method: AccountMethod,
  mode: AccountMode,
  step: () => Promise<T>,
): Promise<T> {
  // The literal types let the spreads below match the "account_entry" member of UsageEvent.
  const entry = { name: "account_entry", method, auth_mode: mode } as const;
  try {
    // Judged by truth alone: undefined counts as not completed just like false, so a step that
    // succeeds must answer with something truthy.
    const result = await step();
    // A step that the person gave up answers false.
    void trackUsageEvent({ ...entry, result: result ? "success" : "not_completed" });
    return result;
  } catch (failure) {
    // An error that has no key gets "sessionStorageUnavailable", and so the reason "storage", not
    // "unknown".
    const reason = usageFailureReason(errorKey(failure, "sessionStorageUnavailable"));
    void trackUsageEvent({ ...entry, result: "failed", reason_code: reason });
    throw failure;
  }
}
