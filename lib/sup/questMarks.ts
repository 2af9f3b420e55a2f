import { identityOf } from "@/lib/account/identityOf";
import { loadSession } from "@/lib/account/sessionStore";
import { questCalendar } from "@/lib/challenge/questRules";
import * as json from "@/lib/json/readers";
import { createRecordStore } from "@/lib/store/recordStore";
import { type DayKey, deviceTimeZone, isDayKey } from "@/lib/time/dayKeys";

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

/** The day on which a quest was done last, kept as bare text. */
const doneDay = (key: string) =>
  createRecordStore<DayKey | null>({
    key,
    parse: (text) => (isDayKey(text) ? text : null),
    stringify: String,
    empty: null,
    unreadable: "empty",
  });

const reportViewed = doneDay("zevivu.quest.report-day");
const highlightCreated = doneDay("zevivu.quest.highlight-day");

const identity = async () => identityOf(await loadSession());

export async function markQuestReportViewed(now = Date.now()): Promise<void> {
  await reportViewed.update(await identity(), () => questDay(now));
}

export async function markQuestHighlightCreated(now = Date.now()): Promise<void> {
  await highlightCreated.update(await identity(), () => questDay(now));
}

export const loadQuestReportDay = async (): Promise<DayKey | null> => reportViewed.load(await identity());

export const loadQuestHighlightDay = async (): Promise<DayKey | null> => highlightCreated.load(await identity());
