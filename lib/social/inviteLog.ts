import * as json from "@/lib/json/readers";
import { createRecordStore } from "@/lib/store/recordStore";
import { DAY } from "@/lib/time/durations";

import { SHARE_MOMENTS, type ShareMoment } from "./shareMoments";

const INVITE_GAP_DAYS = 14;
const MOMENT_GAP_DAYS = 60;
const MAX_DECLINES = 3;

/** When the invitation to share was shown, and how often it was turned down. */
export type InviteLog = { shown: Partial<Record<ShareMoment, string>>; last: string | null; declines: number };

export function emptyInviteLog(): InviteLog {
  return { shown: {}, last: null, declines: 0 };
}

const readInviteLog = json.object<InviteLog>({
  shown: json.or(json.goodEntries(json.string, json.oneOf(SHARE_MOMENTS)), {}),
  last: json.or(json.string, null),
  declines: json.map(json.or(json.number, 0), (count) => Math.max(0, Math.floor(count))),
});

export function parseInviteLog(text: string | null): InviteLog {
  return json.parseOr(text, readInviteLog, emptyInviteLog());
}

export function mayInvite({ shown, last, declines }: InviteLog, moment: ShareMoment, now: number): boolean {
  const within = (instant: string | null | undefined, days: number) => now - Date.parse(instant ?? "") < days * DAY;
  return declines < MAX_DECLINES && !within(last, INVITE_GAP_DAYS) && !within(shown[moment], MOMENT_GAP_DAYS);
}

export function markShown(log: InviteLog, moment: ShareMoment, now: number): InviteLog {
  const instant = new Date(now).toISOString();
  return { ...log, shown: { ...log.shown, [moment]: instant }, last: instant };
}

export function markDeclined(log: InviteLog): InviteLog {
  return { ...log, declines: log.declines + 1 };
}

const store = createRecordStore({ key: "zevivu.shareInvite.v1", parse: parseInviteLog, empty: emptyInviteLog() });

export function loadInviteLog(userId: string): Promise<InviteLog> {
  return store.load(userId).catch(emptyInviteLog);
}

/** A log that can't be written only means that the invitation may come again. */
export async function saveInviteLog(userId: string, change: (log: InviteLog) => InviteLog): Promise<void> {
  await store.update(userId, change).catch(() => undefined);
}
