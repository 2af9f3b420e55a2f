import { renderHook } from "@testing-library/react";

import { HOUR } from "@/lib/time/durations";
import { namedNight } from "@/testing/sampleNights";
import { testNight } from "@/testing/testNight";
import { useNight } from "./useNight";

const now = new Date(2026, 2, 7, 9);
const stored = namedNight("good", now);
const justEnded = namedNight("short", now);
const nap = testNight("2026-03-07T15:00", { durationMs: HOUR });
let mockApp = { nights: [nap, stored], mainNights: [stored], summary: { ...stored, score: 1 } };

jest.mock("@/lib/night/app", () => ({ useApp: () => mockApp }));

test("a night is found by its id, in the list first, and appears when it arrives", () => {
  const { result, rerender } = renderHook(({ id }: { id?: string }) => useNight(id), {
    initialProps: { id: stored.sessionId as string | undefined },
  });
  expect(result.current).toEqual({ night: stored, nights: [stored] });

  rerender({ id: justEnded.sessionId });
  expect(result.current.night).toBeNull();
  mockApp = { ...mockApp, summary: justEnded };
  rerender({ id: justEnded.sessionId });
  expect(result.current).toEqual({ night: justEnded, nights: [stored] });

  rerender({ id: undefined });
  expect(result.current.night).toBeNull();
});
