import { ApiError } from "@/lib/app/appError";
import type { Habits } from "@/lib/habits/habits";
import { keyValueStore } from "@/native/keyValueStore";

import { deleteContributions, uploadCheckin } from "./api";
import { createInsightsSync } from "./insightsSync";
import { optInToInsights, optOutOfInsights } from "./sharing";

jest.mock("./api");

const ADA = { identity: "ada", token: "token" };
const LOG: Habits = {
  days: {
    "2026-03-10": { rating: 4, answers: { screen: "yes" } },
    "2026-03-05": { ticks: ["ready"] },
    "2026-03-01": { energy: "low" },
    "2026-02-28": { rating: 1 },
  },
};

let calls: string[];
let answer: () => Promise<void>;
let sync: ReturnType<typeof createInsightsSync>;
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

beforeEach(async () => {
  jest.useFakeTimers();
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
  calls = [];
  answer = async () => undefined;
  jest.mocked(uploadCheckin).mockImplementation((_token, { day }) => {
    calls.push(day);
    return answer();
  });
  jest.mocked(deleteContributions).mockImplementation(async () => void calls.push("delete"));
  sync = createInsightsSync({ today: () => "2026-03-10", timeZone: () => "UTC" });
  await optInToInsights("ada");
});
afterEach(() => jest.useRealTimers());

test("the last ten days with answers go out oldest first, and after that only what changed", async () => {
  sync.request({ ...ADA, log: LOG });
  await pass();
  sync.request({ ...ADA, log: { days: { ...LOG.days, "2026-03-10": { rating: 4, answers: { screen: "no" } } } } });
  await pass();
  expect(calls).toEqual(["2026-03-01", "2026-03-10", "2026-03-10"]);
});

test("an opt-out during an upload is followed by the deletion alone, and an opt-in sends everything again", async () => {
  answer = async () => {
    answer = async () => undefined;
    await optOutOfInsights("ada");
    sync.request(ADA);
  };
  sync.request({ ...ADA, log: LOG });
  await pass();
  expect(calls.splice(0)).toEqual(["2026-03-01", "delete"]);

  await optOutOfInsights("ada");
  await optInToInsights("ada");
  sync.request(ADA);
  await pass();
  expect(calls).toEqual(["delete", "2026-03-01", "2026-03-10"]);
});

test.each([
  [503, 3],
  [404, 1],
])("an answer of %i makes %i attempts in six seconds, and none after signing out", async (status, attempts) => {
  answer = () => Promise.reject(new ApiError(status, undefined, undefined));
  sync.request({ ...ADA, log: LOG });
  await pass(6_000);
  sync.request(null);
  await pass(120_000);
  expect(calls).toEqual(Array(attempts).fill("2026-03-01"));
});
