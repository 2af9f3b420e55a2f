import { act, render } from "@testing-library/react-native";

import { useApp } from "@/lib/night/app";
import { HOUR } from "@/lib/time/durations";
import { sleepWidget } from "@/native/sleepWidget";
import { testNight } from "@/testing/testNight";

import { SleepWidgetSync } from "./sleepWidgetSync";

jest.mock("@/i18n/language", () => ({ useI18n: () => ({ locale: "en" }) }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ active: true }) }));
jest.mock("@/lib/night/app", () => ({ useApp: jest.fn() }));

const night = testNight("2026-03-04T06:00:00.000Z", { score: 82 });
const nap = testNight("2026-03-04T14:00:00.000Z", { score: 34, sleepMs: HOUR });

test.each([
  ["after a nap the widget keeps the night's score", [nap, night], "82"],
  ["a nap alone has none to show", [nap], ""],
])("%s", async (_name, nights, value) => {
  const replaceTimeline = jest.spyOn(sleepWidget, "replaceTimeline").mockResolvedValue();
  const app = { ready: true, isRecording: false, summary: nap, nights } as unknown as ReturnType<typeof useApp>;
  jest.mocked(useApp).mockReturnValue(app);
  render(<SleepWidgetSync />);
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(replaceTimeline.mock.lastCall?.[0][0]?.props.value).toBe(value);
});
