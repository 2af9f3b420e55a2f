import AsyncStorage from "@react-native-async-storage/async-storage";

import { translate } from "@/i18n/translate";
import { testCampaign, testId } from "@/testing/testCampaign";
import { type DialogRequest, hostDialogs } from "@/ui/dialogQueue";

import { createDailyReminder } from "./dailyReminder";

const campaigns = [testCampaign()];
let shown: DialogRequest | null;
let unhost: () => void;

beforeEach(() => {
  jest.useFakeTimers({ now: Date.parse("2026-03-04T09:00+09:00") });
  shown = null;
  unhost = hostDialogs((request) => (shown = request));
});
afterEach(() => {
  unhost();
  jest.useRealTimers();
});

/** As after a new start of the app. */
async function remind(userId: string) {
  const reminder = createDailyReminder();
  reminder.offer(campaigns, userId, { t: translate, locale: "en" });
  await jest.runAllTimersAsync();
  return reminder;
}

test("a reminder comes until it was seen, once a day for each person", async () => {
  (await remind("mina")).withdrawUnlessDue([]);
  expect(shown).toBeNull();

  const reminder = await remind("mina");
  expect(shown?.message).toContain("2026-03-04 lucky digit: 7");
  shown?.onPresent?.();
  await jest.runAllTimersAsync();
  reminder.withdrawUnlessDue([]);
  await remind("mina");
  expect(shown).toBeNull();
  await remind("guest");
  expect(shown?.title).toBe("Lucky");
});

test("marks that can't be read bring no reminder", async () => {
  await AsyncStorage.setItem("zevivu.campaign.reminders.v1.jonas", JSON.stringify({ [testId(7)]: 1 }));
  await remind("jonas");
  expect(shown).toBeNull();
});
