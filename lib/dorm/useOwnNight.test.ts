import { renderHook } from "@testing-library/react";

import { useOwnNight } from "./useOwnNight";

const mockStart = new Date(Date.now() - 60_000).toISOString();
let mockOthers = false;
jest.mock("@/lib/night/app", () => ({
  useApp: () => ({ isRecording: true, session: { startedAt: mockStart }, othersNightRunning: mockOthers }),
}));
jest.mock("@/lib/app/useMinuteClock", () => ({ useMinuteClock: () => new Date() }));

test.each([
  [false, mockStart],
  [true, null],
])("a night that runs on this phone puts its own person to bed; another account's: %s", (others, since) => {
  mockOthers = others;
  expect(renderHook(useOwnNight).result.current.inBedSince).toBe(since);
});
