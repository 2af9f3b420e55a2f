/*
 * Runs the milestones against a storage of one text in memory and a sender that can be told to
 * fail. The tests look at what was sent and at the journal left behind, since the two must agree:
 * a receipt stays only for an event that went out.
 */
import type { UsageEvent } from "./usageEvents";
import { createUsageMilestones } from "./usageMilestones";

const NIGHT: UsageEvent = { name: "sleep", result: "completed", completion: "manual" };

/**
 * Takes the first journal as an object or as raw text; the text form allows a damaged one. Without
 * either, nothing is stored yet.
 */
function milestones(journal?: object | string) {
  let stored = typeof journal === "object" ? JSON.stringify(journal) : (journal ?? null);
  const send = jest.fn(async (_event: UsageEvent) => true);
  const storage = {
    getItem: async () => stored,
    setItem: async (_key: string, value: string) => {
      stored = value;
    },
  };
  const journalNow = () => JSON.parse(stored ?? "null") as { receipts: string[]; challenges: object };
  return { ...createUsageMilestones(storage, send, async () => true), send, journal: journalNow, text: () => stored };
}

test("an event offered twice in a row goes out once", async () => {
  const { trackUsageOnce, send, journal } = milestones();
  // Started together on purpose: the second "n1" has to wait in the queue until the first has
  // written its receipt.
  await Promise.all([trackUsageOnce("n1", NIGHT), trackUsageOnce("n1", NIGHT), trackUsageOnce("n2", NIGHT)]);
  expect(send).toHaveBeenCalledTimes(2);
  expect(journal().receipts).toEqual(["sleep:n1", "sleep:n2"]);
});

test("an event that could not be sent leaves the full journal as it was and goes out later", async () => {
  // 512 receipts fill the journal, so a new one pushes out "sleep:0". After the failed sending
  // that one must be back; after the successful one it is gone.
  const receipts = Array.from({ length: 512 }, (_, index) => `sleep:${index}`);
  const { trackUsageOnce, send, journal } = milestones({ receipts, challenges: {} });
  send.mockResolvedValueOnce(false);
  await trackUsageOnce("new", NIGHT);
  expect(journal().receipts).toEqual(receipts);
  await trackUsageOnce("new", NIGHT);
  expect(journal().receipts).toEqual([...receipts.slice(1), "sleep:new"]);
});

test("the end of a challenge is reported once, and only when it was seen running", async () => {
  const { observeChallengeUsage, send } = milestones();
  // First seen when already over, so it is noted but not reported.
  await observeChallengeUsage("7:old", 7, "failed");
  await observeChallengeUsage("7:now", 7, "active");
  expect(send).not.toHaveBeenCalled();

  // The failed report sets the attempt back to "active", so the loop's "completed" is sent again.
  // The "active" and "failed" after it change nothing, which makes two calls in all.
  send.mockResolvedValueOnce(false);
  await observeChallengeUsage("7:now", 7, "completed");
  for (const state of ["completed", "active", "failed"] as const) await observeChallengeUsage("7:now", 7, state);
  expect(send.mock.calls).toEqual(Array(2).fill([{ name: "challenge", result: "completed", challenge_days: 7 }]));
});

test("a journal that can't be read stays as it is, and nothing is sent over it", async () => {
  const warn = jest.spyOn(console, "warn").mockImplementation();
  // "lost" is no known state, and one bad entry makes the whole journal unreadable.
  const damaged = '{"receipts":[],"challenges":{"7:now":"lost"}}';
  const { trackUsageOnce, send, text } = milestones(damaged);
  await trackUsageOnce("n1", NIGHT);
  expect(send).not.toHaveBeenCalled();
  expect(text()).toBe(damaged);
  expect(warn).toHaveBeenCalledWith("Analytics milestone could not be recorded");
  warn.mockRestore();
});
