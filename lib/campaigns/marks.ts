import { useRecord } from "@/lib/account/useRecord";
import * as json from "@/lib/json/readers";
import { createRecordStore } from "@/lib/store/recordStore";
import type { DayKey } from "@/lib/time/dayKeys";

import { useCampaigns } from "./campaigns";
import { readCampaignId } from "./readers";
import { campaignIdValid } from "./rules";

const READ_KEY = "zevivu.campaign.read.v1.";
const REMINDERS_KEY = "zevivu.campaign.reminders.v1.";
const MAX_READ = 1000;
const MAX_REMINDERS = 200;

const readMarks = createRecordStore<Record<string, true>>({
  key: READ_KEY,
  keyFor: (userId) => READ_KEY + userId,
  read: json.goodEntries(json.oneOf([true]), readCampaignId),
  empty: {},
  unreadable: "empty",
});

/** One bad entry fails the record: better no reminder than the same one again and again. */
const remindersSeen = createRecordStore<Record<string, DayKey>>({
  key: REMINDERS_KEY,
  keyFor: (userId) => REMINDERS_KEY + userId,
  parse: (text) => json.parseOr(text || "{}", json.record(json.string, readCampaignId), null),
  empty: {},
});

/** Puts the mark last, and drops the oldest beyond the limit. */
function withMark<T>(marks: Record<string, T>, campaignId: string, mark: T, limit: number): Record<string, T> {
  if (!campaignIdValid(campaignId)) throw new Error("Invalid campaign");
  const others = Object.entries(marks).filter(([id]) => id !== campaignId);
  return { ...Object.fromEntries(others.slice(1 - limit)), [campaignId]: mark };
}

export async function markCampaignRead(userId: string, campaignId: string): Promise<void> {
  await readMarks.update(userId, (marks) =>
    marks[campaignId] === true ? marks : withMark(marks, campaignId, true, MAX_READ),
  );
}

export function useCampaignReadState() {
  const { userId } = useCampaigns();
  const { status, value } = useRecord(readMarks);
  return {
    /** False until the marks are known. */
    isUnread: (campaignId: string) => status === "ready" && !value[campaignId],
    markRead: (campaignId: string) => markCampaignRead(userId, campaignId),
  };
}

export async function campaignReminderSeen(userId: string, campaignId: string, day: DayKey): Promise<boolean> {
  return (await remindersSeen.load(userId))[campaignId] === day;
}

export async function markCampaignReminderSeen(userId: string, campaignId: string, day: DayKey): Promise<void> {
  await remindersSeen.update(userId, (days) => withMark(days, campaignId, day, MAX_REMINDERS));
}
