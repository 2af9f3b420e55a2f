import { renderHook } from "@testing-library/react";

import { useInBedSince } from "./useInBedSince";

const mockStart = new Date(Date.now() - 60_000).toISOString();
let mockOthers = false;
jest.mock("@/lib/night/app", () => ({
  useApp: () => ({ isRecording: true, session: { startedAt: mockStart }, othersNightRunning: mockOthers }),
}));
jest.mock("expo-router", () => ({ useFocusEffect: jest.requireActual("react").useEffect }));

test.each([
  [false, mockStart],
  [true, null],
])("a night that runs on this phone puts its own person to bed; another account's: %s", (others, since) => {
  mockOthers = others;
  expect(renderHook(useInBedSince).result.current).toBe(since);
});
