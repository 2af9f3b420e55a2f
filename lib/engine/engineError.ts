/** The app picks the text it shows by the words in these messages. */
const MESSAGES = {
  ERR_MICROPHONE_DENIED: "Microphone permission was denied.",
  ERR_SESSION_ALREADY_ACTIVE: "A sleep session is already running.",
  ERR_NO_ACTIVE_SESSION: "No sleep session is running.",
  ERR_RECORDING_FAILED: "The microphone could not start recording.",
  ERR_WAKE_ALARM_DENIED: "WAKE_ALARM_DENIED",
  ERR_WAKE_ALARM_FAILED: "WAKE_ALARM_FAILED",
} as const;

export class EngineError extends Error {
  override name = "EngineError";

  constructor(
    readonly code: keyof typeof MESSAGES,
    cause?: unknown,
  ) {
    super(MESSAGES[code], { cause });
  }
}

/** The failure itself when the engine knows it, else one with this code. */
export function engineError(failure: unknown, code: keyof typeof MESSAGES): EngineError {
  return failure instanceof EngineError ? failure : new EngineError(code, failure);
}
