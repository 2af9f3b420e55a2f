import { loadSession } from "@/lib/account/sessionStore";
import { accountDataOperation } from "@/lib/app/accountData";
import { questCalendar } from "@/lib/challenge/questRules";
import * as json from "@/lib/json/readers";
import { createRecordStore } from "@/lib/store/recordStore";
import { type DayKey, deviceTimeZone } from "@/lib/time/dayKeys";
import { keyValueStore } from "@/native/keyValueStore";

const REPORT_DAY_KEY = "zevivu.quest.report-day";
const HIGHLIGHT_DAY_KEY = "zevivu.quest.highlight-day";

/** The last day for which the server is known to have paid each quest that it pays on the day of the claim alone. */
export type PaidDays = { checkin?: DayKey; report?: DayKey; highlight?: DayKey };

const day = json.or(json.dayKey, undefined);

export const paidQuests = createRecordStore<PaidDays>({
  key: "zevivu.quest.paid.v1",
  read: json.object<PaidDays>({ checkin: day, report: day, highlight: day }),
  empty: {},
  unreadable: "empty",
});

export const questDay = (now = Date.now()): DayKey => questCalendar(now, deviceTimeZone()).today;

/** Each person's own, so that the next one on this device has the quest still to do. */
async function ownKey(key: string): Promise<string> {
  return `${key}:${(await loadSession())?.user.id ?? "guest"}`;
}

function mark(key: string, now: number): Promise<void> {
  return accountDataOperation(async () => keyValueStore.setItem(await ownKey(key), questDay(now)));
}

export function markQuestReportViewed(now = Date.now()): Promise<void> {
  return mark(REPORT_DAY_KEY, now);
}

export function markQuestHighlightCreated(now = Date.now()): Promise<void> {
  return mark(HIGHLIGHT_DAY_KEY, now);
}

export async function loadQuestReportDay(): Promise<DayKey | null> {
  return keyValueStore.getItem(await ownKey(REPORT_DAY_KEY));
}

export async function loadQuestHighlightDay(): Promise<DayKey | null> {
  return keyValueStore.getItem(await ownKey(HIGHLIGHT_DAY_KEY));
}
