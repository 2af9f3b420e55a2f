import { useEffect } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { MINUTE, SECOND } from "@/lib/time/durations";
import { backgroundTimer } from "@/native/backgroundTimer";

import { postDormReady, sendDormPresence } from "./api";

const PRESENCE_RETRY_MS = [15 * SECOND, MINUTE, 5 * MINUTE];
const TOKEN_TAIL = 12;

/** True the first time it is asked about an account's occasion. */
function createOnce() {
  const seen = new Set<string>();
  return (token: string, occasion: string) => {
    const key = `${token.slice(-TOKEN_TAIL)}:${occasion}`;
    const first = !seen.has(key);
    seen.add(key);
    return first;
  };
}

const isNewRecording = createOnce();
const isNewWindDown = createOnce();
const droppedRecordings = new Set<string>();

/** Once for each account and recording; the phone is usually locked by the time of a retry. */
export function postDormPresence(token: string, recordingId: string, startedAt: string): void {
  const send = (retries: number) => {
    if (droppedRecordings.has(recordingId)) return;
    sendDormPresence(token, startedAt).catch(() => {
      const delay = PRESENCE_RETRY_MS[retries];
      if (delay !== undefined) backgroundTimer(delay, () => send(retries + 1));
    });
  };
  if (isNewRecording(token, recordingId)) send(0);
}

/** A night's upload gets its sleeper out of bed. One that is too short to keep has none, and says "still up". */
export function withdrawDormPresence(token: string, recordingId: string): void {
  droppedRecordings.add(recordingId);
  postDormReady(token, false).catch(() => undefined);
}

function pingDormReady(token: string, windDown: string): void {
  if (isNewWindDown(token, windDown)) postDormReady(token, true).catch(() => undefined);
}

/** Puts the user to bed in their roommates' room. */
export function useDormPresence(recording: { id: string; startedAt: string; captureMode?: string } | null): void {
  const token = useSignedIn()?.token;
  const { id, startedAt, captureMode } = recording ?? {};
  const real = captureMode !== "mock";
  useEffect(() => {
    if (token && id && startedAt && real) postDormPresence(token, id, startedAt);
  }, [token, id, startedAt, real]);
}

export function useDormReadyOnWindDown(windDown: string | null): void {
  const token = useSignedIn()?.token;
  useEffect(() => {
    if (token && windDown) pingDormReady(token, windDown);
  }, [token, windDown]);
}
