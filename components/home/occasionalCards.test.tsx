import { act, render } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import type { HomeDay } from "@/lib/home/homeDay";
import type { SleepSummary } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { WeekCard } from "./occasionalCards";

let mockNights: SleepSummary[] = [];
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ nights: mockNights }) }));
jest.mock("@/components/reviews/reviewCards", () => ({
  WeeklyReviewCard: ({ nights, average }: { nights: number; average: string }) => `${nights} nights of ${average}`,
}));

const day = { now: new Date("2026-03-04T16:00"), today: "2026-03-04" } as HomeDay;
const nap = testNight("2026-03-04T14:00", { durationMs: 2 * HOUR });
const [first, ...others] = ["2026-03-02T07:00", "2026-03-03T07:00", "2026-03-04T07:00"].map((end) => testNight(end));

test.each([
  ["two days", [nap, ...others], ""],
  ["three days", [nap, ...others, first!], "3 nights of 6h 30m"],
])("the week after a nap and %s", async (_days, nights, card) => {
  mockNights = nights;
  const { container } = await act(async () => render(<WeekCard day={day} />, { wrapper: LanguageProvider }));
  expect(container.textContent).toBe(card);
});
