import { act, render } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { MonthReviewCard, WeekReviewCard } from "./reviewCards";

const mockRecords = {
  log: null,
  nights: [
    testNight("2026-03-12T11:00", { durationMs: 4 * HOUR, sleepMs: 3.5 * HOUR, score: 45 }),
    ...["05", "06", "07", "08", "09", "10", "11", "12"].map((day) => testNight(`2026-03-${day}T06:00`)),
  ],
};
jest.mock("@/lib/night/app", () => ({ useApp: () => mockRecords }));
jest.mock("@/lib/habits/useHabits", () => ({ useHomeHabits: () => mockRecords }));
jest.mock("@/lib/life/useCaffeineLog", () => ({ useCaffeineLog: () => mockRecords }));
jest.mock("./reviewRevozCard", () => ({
  ReviewRevozCard: ({ score, verdict }: { score: number; verdict: string }) => `${score}: ${verdict}`,
}));

test.each([
  ["week", <WeekReviewCard key="week" />, "85: A strong week: average score 85."],
  ["month", <MonthReviewCard key="month" offset={0} />, "85: A strong month. Average score 85."],
])("a %s in which somebody slept twice in a day has one average", async (_period, card, words) => {
  jest.useFakeTimers({ now: new Date("2026-03-12T12:00") });
  const { container } = await act(async () => render(card, { wrapper: LanguageProvider }));
  expect(container.textContent).toBe(words);
});
