import { act, render, screen } from "@testing-library/react";
import { Profiler } from "react";

import { LanguageProvider } from "@/i18n/language";
import { DEFAULT_MIX } from "@/lib/sound/mix";
import { playSound, stopSound } from "@/lib/sound/soundPlayer";
import { MINUTE } from "@/lib/time/durations";
import { ThemeProvider } from "@/ui/theme";

import { NowPlaying } from "./nowPlaying";

let mockFocused = true;

jest.mock("expo-router", () => ({
  useIsFocused: () => mockFocused,
  useFocusEffect: jest.requireActual("react").useEffect,
}));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ active: true }) }));
jest.mock("@/native/sleepEngine", () => ({ sleepEngine: null }));
jest.mock("@/native/audioPlayer", () => ({
  audioPlayer: jest.requireActual("@/native/audioPlayer/fakeAudioPlayer").fakeAudioPlayer.audioPlayer,
}));

/** Second by second, each drawn by itself. */
function pass(ms: number) {
  for (let second = 0; second < ms / 1000; second += 1) act(() => void jest.advanceTimersByTime(1000));
}
const spoken = () => screen.getByRole("img").getAttribute("aria-label");

test("the bar follows the minutes, not the seconds, and only where it is seen", async () => {
  jest.useFakeTimers();
  const onRender = jest.fn();
  const bar = () => (
    <ThemeProvider>
      <LanguageProvider>
        <Profiler id="bar" onRender={onRender}>
          <NowPlaying />
        </Profiler>
      </LanguageProvider>
    </ThemeProvider>
  );
  const { container, rerender } = render(bar());
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(container.textContent).toBe("");

  await act(() => playSound(DEFAULT_MIX, "Rain"));
  expect(spoken()).toBe("♪ Rain · 30 min left");
  onRender.mockClear();
  pass(10 * MINUTE);
  expect(spoken()).toBe("♪ Rain · 20 min left");
  expect(onRender).toHaveBeenCalledTimes(10);

  mockFocused = false;
  rerender(bar());
  onRender.mockClear();
  pass(5 * MINUTE);
  expect(onRender).not.toHaveBeenCalled();
  mockFocused = true;
  rerender(bar());
  expect(spoken()).toBe("♪ Rain · 15 min left");

  act(() => screen.getByRole("button", { name: "Stop" }).click());
  expect(container.textContent).toBe("");
  stopSound();
});
