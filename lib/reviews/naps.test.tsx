import { act, renderHook } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { useSleepRecords } from "@/lib/history/useSleepRecords";
import { mainNights } from "@/lib/night/mainNights";
import type { SleepSummary } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { usePreview } from "./usePreview";
import { useWeeklyReviewScreen } from "./useWeeklyReviewScreen";

let mockNights: SleepSummary[];
const mockMain = mainNights;
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ nights: mockNights, mainNights: mockMain(mockNights) }) }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ online: true, active: true }) }));
jest.mock("@/lib/account/auth", () => ({ useAuth: () => ({ session: null }) }));

/** The week's figures, wherever they are shown, and how many recordings are listed. */
async function shown(nights: SleepSummary[]) {
  mockNights = nights;
  const useEverything = () => ({
    records: useSleepRecords(),
    preview: usePreview("week", 0),
    ...useWeeklyReviewScreen(),
  });
  const { result } = renderHook(useEverything, { wrapper: LanguageProvider });
  await act(async () => undefined);
  const { records, preview, week } = result.current;
  const { hero, figures, columns, details } = records;
  return { figures: { hero, figures, columns, preview, week }, listed: details.listed.length };
}

test("a second sleep in a day is listed, and moves no figure of the week", async () => {
  jest.useFakeTimers({ now: new Date("2026-03-08T20:00") });
  const week = [8, 7, 6, 5, 4, 3, 2].map((day) => testNight(`2026-03-0${day}T07:00`));
  const sundays = testNight("2026-03-08T17:15", { durationMs: 3.25 * HOUR, sleepMs: 3.2 * HOUR, score: 61 });
  const { figures, listed } = await shown(week);
  expect(figures.week).toEqual({ count: 7, score: 85, sleepMs: 7.5 * HOUR });
  expect(await shown([sundays, ...week])).toEqual({ figures, listed: listed + 1 });
});
