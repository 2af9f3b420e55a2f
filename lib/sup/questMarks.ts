import { loadSession } from "@/lib/account/sessionStore";
import { accountDataOperation } from "@/lib/app/accountData";
import { questCalendar } from "@/lib/challenge/questRules";
import { type DayKey, deviceTimeZone } from "@/lib/time/dayKeys";
import { keyValueStore } from "@/native/keyValueStore";

const REPORT_DAY_KEY = "zevivu.quest.report-day";
const HIGHLIGHT_DAY_KEY = "zevivu.quest.highlight-day";

/** Each person's own, so that the next one on this device has the quest still to do. */
async function ownKey(key: string): Promise<string> {
  return `${key}:${(await loadSession())?.user.id ?? "guest"}`;
}

function mark(key: string, now: number): Promise<void> {
  return accountDataOperation(async () =>
    keyValueStore.setItem(await ownKey(key), questCalendar(now, deviceTimeZone()).today),
  );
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
