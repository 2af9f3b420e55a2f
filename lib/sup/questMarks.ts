import { accountDataOperation } from "@/lib/app/accountData";
import { questCalendar } from "@/lib/challenge/questRules";
import { type DayKey, deviceTimeZone } from "@/lib/time/dayKeys";
import { keyValueStore } from "@/native/keyValueStore";

const REPORT_DAY_KEY = "zevivu.quest.report-day";
const HIGHLIGHT_DAY_KEY = "zevivu.quest.highlight-day";

function mark(key: string, now: number): Promise<void> {
  return accountDataOperation(() => keyValueStore.setItem(key, questCalendar(now, deviceTimeZone()).today));
}

export function markQuestReportViewed(now = Date.now()): Promise<void> {
  return mark(REPORT_DAY_KEY, now);
}

export function markQuestHighlightCreated(now = Date.now()): Promise<void> {
  return mark(HIGHLIGHT_DAY_KEY, now);
}

export function loadQuestReportDay(): Promise<DayKey | null> {
  return keyValueStore.getItem(REPORT_DAY_KEY);
}
