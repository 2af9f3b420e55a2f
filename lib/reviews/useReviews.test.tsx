import { act, renderHook } from "@testing-library/react";

import { useMonthlyReview } from "./useReviews";

const mockRecords = { nights: [], log: null };
jest.mock("@/lib/night/app", () => ({ useApp: () => mockRecords }));
jest.mock("@/lib/habits/useHabits", () => ({ useHomeHabits: () => mockRecords }));
jest.mock("@/lib/life/useCaffeineLog", () => ({ useCaffeineLog: () => mockRecords }));

test("a month never shows another month's review, and stays the same object while nothing changes", async () => {
  const shown: [string, string | undefined][] = [];
  const { result, rerender } = renderHook(
    (month: string) => {
      const state = useMonthlyReview(month);
      shown.push([month, state.review?.month]);
      return state;
    },
    { initialProps: "2026-03" },
  );
  await act(async () => undefined);
  await act(async () => rerender("2026-02"));
  expect(shown).not.toContainEqual(["2026-02", "2026-03"]);
  expect(result.current.review?.month).toBe("2026-02");

  const settled = result.current;
  await act(async () => rerender("2026-02"));
  expect(result.current).toBe(settled);
});
