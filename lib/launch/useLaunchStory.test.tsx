import { act, renderHook } from "@testing-library/react";

import { keyValueStore } from "@/native/keyValueStore";

import { LAUNCH_CHOICE_KEY, launchIntro } from "./launchIntro";
import { useLaunchStory } from "./useLaunchStory";

const mockTrack = jest.fn();
const mockGoBack = jest.fn();
jest.mock("@/lib/account/auth", () => ({ useAuth: () => ({ deletion: { receipt: null } }) }));
jest.mock("@/lib/app/navigation", () => ({ goBack: () => mockGoBack() }));
jest.mock("@/lib/usage/usageEvents", () => ({ trackUsageEvent: (event: object) => mockTrack(event) }));

beforeEach(() => {
  jest.useFakeTimers();
  mockTrack.mockClear();
});
afterEach(() => jest.useRealTimers());

const events = () =>
  mockTrack.mock.calls.map(([{ action, beat, kind, goal }]) => [action, beat, kind, goal].filter(Boolean).join(" "));

test("the first telling keeps what is picked, and moves on once a pick has stood for 800 ms", async () => {
  const { result } = renderHook(() => useLaunchStory());
  for (const name of ["hook", "night", "goal"]) {
    act(() => result.current.next());
    expect(result.current.name).toBe(name);
  }
  act(() => result.current.pickGoal("quiet"));
  act(() => jest.advanceTimersByTime(500));
  act(() => result.current.pickGoal("regular"));
  act(() => jest.advanceTimersByTime(500));
  act(() => result.current.pickGoal("regular"));
  act(() => jest.advanceTimersByTime(299));
  expect(result.current.name).toBe("goal");
  act(() => jest.advanceTimersByTime(1));
  expect(result.current.name).toBe("pet");

  act(() => result.current.interacted("tap"));
  act(() => result.current.interacted("tap"));
  act(() => result.current.choosePet("rudu"));
  act(() => result.current.choosePet("radad"));
  act(() => result.current.skip());
  expect(result.current).toMatchObject({ name: "choice", goal: "regular", pet: "radad" });
  act(() => result.current.restart());
  expect(result.current).toMatchObject({ name: "brand", goal: null, pet: "radad", opening: false });
  act(() => result.current.finish());
  expect(result.current.finished).toBe(true);
  expect(launchIntro.getState().seen).toBe(true);
  expect(events()).toEqual([
    "beat brand",
    "beat hook",
    "beat night",
    "beat goal",
    "goal quiet",
    "goal regular",
    "goal regular",
    "beat pet",
    "interact pet tap",
    "interact pet pet_switch",
    "skip pet",
    "beat choice",
    "beat brand",
    "choice",
  ]);
});

test("told again, it keeps nothing and leads back to where it was opened", async () => {
  await act(() => launchIntro.markSeen());
  const before = await keyValueStore.getItem(LAUNCH_CHOICE_KEY);
  const { result } = renderHook(() => useLaunchStory());
  act(() => result.current.pickGoal("energy"));
  act(() => result.current.choosePet("rudu"));
  act(() => result.current.finish());
  await act(() => launchIntro.clearChoice());
  expect(await keyValueStore.getItem(LAUNCH_CHOICE_KEY)).toBe(before);
  expect(result.current.finished).toBe(false);
  expect(mockGoBack).toHaveBeenCalledTimes(1);
});
