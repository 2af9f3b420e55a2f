import { act, renderHook } from "@testing-library/react";

import { drainAccountData } from "@/lib/app/accountData";
import { clearEndedSleep, endedSleep, rememberEndedSleep } from "@/lib/night/endedNight";
import { testCampaign, testEntry } from "@/testing/testCampaign";
import { testNight } from "@/testing/testNight";

import type { CampaignData } from "./types";
import { useWinOffer } from "./useWinOffer";

const NOW = Date.parse("2026-03-04T07:00+09:00");
const BEFORE: CampaignData = { campaigns: [testCampaign()], participations: [], missing: [] };
const WON: CampaignData = { ...BEFORE, participations: [testEntry()] };

const mockStore = { refresh: jest.fn() };
let mockState: { data: CampaignData | null; now: number; revision: number };
jest.mock("./campaigns", () => ({ useCampaigns: () => ({ ...mockState, loading: false, store: mockStore }) }));
jest.mock("@/lib/sync/cloudSync", () => ({ useCloudSync: () => mockState }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, CampaignData | null, number, number | undefined]>([
  ["what the night won is offered", BEFORE, 19_000, 30],
  ["what was won before is not", WON, 0, undefined],
  ["nothing is offered when nobody knows what was won before", null, 0, undefined],
  ["nor long after the night", BEFORE, 20_000, undefined],
])("%s", async (_name, data, uploadMs, amount) => {
  clearEndedSleep();
  mockState = { data, now: NOW, revision: 0 };
  const { result, rerender } = renderHook(useWinOffer);
  act(() => rememberEndedSleep(testNight(new Date(NOW).toISOString(), { score: 87 })));
  act(() => jest.advanceTimersByTime(uploadMs));
  mockState = { data: WON, now: NOW, revision: 1 };
  rerender();
  act(() => jest.advanceTimersByTime(0));
  act(() => jest.advanceTimersByTime(60_000));
  expect(result.current.offer?.amount).toBe(amount);

  await act(drainAccountData);
  act(() => jest.runAllTimers());
  expect([result.current.offer, endedSleep()]).toEqual([null, null]);
});
