import { renderHook } from "@testing-library/react";

import { namedNight } from "@/testing/sampleNights";
import { useNight } from "./useNight";

const now = new Date(2026, 2, 7, 9);
const stored = namedNight("good", now);
const justEnded = namedNight("short", now);
let mockApp = { nights: [stored], summary: { ...stored, score: 1 } };

jest.mock("@/lib/night/app", () => ({ useApp: () => mockApp }));
jest.mock("@/lib/demo/demoSwitch", () => ({ ...jest.requireActual("@/lib/demo/demoSwitch"), DEMO_ENABLED: true }));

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

test("a sample night is compared with the other samples", () => {
  const { night, nights } = renderHook(() => useNight("demo-night-2")).result.current;
  expect(nights).toHaveLength(7);
  expect(night).toBe(nights[4]);
});
