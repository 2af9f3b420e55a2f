import { act, fireEvent, render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { announceQueued } from "@/lib/summary/announceQueued";
import { useReducedMotion } from "@/ui/animate";
import { ThemeProvider } from "@/ui/theme";

import { WakeScene } from "./wakeScene";

jest.mock("react-native-reanimated", () => jest.requireActual("@/ui/stillAnimations"));
jest.mock("@/lib/summary/announceQueued", () => ({ announceQueued: jest.fn() }));
jest.mock("@/ui/animate", () => ({ ...jest.requireActual("@/ui/animate"), useReducedMotion: jest.fn(() => false) }));
jest.mock("@/ui/brand", () => ({ buddyPose: () => ({}) }));
jest.mock("react-native-safe-area-context", () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0, left: 0, right: 0 }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.clearAllMocks();
});

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const skip = () => screen.queryByRole("button", { name: "Tap to skip" });
const outOfReach = () => screen.getByText("Report").parentElement?.inert;
const spoken = () => jest.mocked(announceQueued).mock.calls.flat();

function wakeUp({ wake = true, reduced = false, score = 82 as number | null } = {}) {
  jest.mocked(useReducedMotion).mockReturnValue(reduced);
  return render(
    <ThemeProvider>
      <LanguageProvider>
        <WakeScene buddy="rudu" header={null} line="" score={score} sky="morning" title="Good morning" wake={wake}>
          <button>Report</button>
        </WakeScene>
      </LanguageProvider>
    </ThemeProvider>,
  );
}

test("what stands below the scene can be used, and the score is read out, once the intro is over", async () => {
  wakeUp();
  await pass(3390);
  expect(skip()).not.toBeNull();
  expect(outOfReach()).toBe(true);
  expect(spoken()).toEqual([]);
  await pass(20);
  expect(skip()).toBeNull();
  expect(outOfReach()).toBe(false);
  expect(spoken()).toEqual(["Good morning. Sleep score 82/100"]);
});

test("a skipped intro reads the score out only once", async () => {
  wakeUp({ score: null });
  await pass(1000);
  fireEvent.click(skip()!);
  expect(skip()).toBeNull();
  await pass(5000);
  expect(spoken()).toEqual(["Good morning. Too short to score"]);
});

test("a scene closed during the intro says nothing", async () => {
  const { unmount } = wakeUp();
  await pass(3000);
  unmount();
  await pass(5000);
  expect(spoken()).toEqual([]);
});

test.each([
  ["reduced motion", { reduced: true }, 1],
  ["no waking up", { wake: false }, 0],
])("with %s there is nothing to skip", async (_, scene, announcements) => {
  wakeUp(scene);
  expect(skip()).toBeNull();
  await pass(5000);
  expect(spoken()).toHaveLength(announcements);
});
