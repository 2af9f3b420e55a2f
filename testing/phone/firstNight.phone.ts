import { act } from "@testing-library/react-native";

import { SAMPLE_RATE } from "@/lib/engine/types";
import { HOUR } from "@/lib/time/durations";
import { bedroom } from "@/scripts/engine/bedroom";

import { playGestures, press, texts } from "./drive";
import { launch } from "./launch";
import { feedMicrophone } from "./mocks/audio";
import { notificationCentre } from "./mocks/notifications";

async function snoreFor(seconds: number): Promise<void> {
  const sound = bedroom(seconds);
  for (let second = 0; second < seconds; second += 1) {
    await act(async () => feedMicrophone(sound.subarray(second * SAMPLE_RATE, (second + 1) * SAMPLE_RATE)));
    await act(() => jest.advanceTimersByTimeAsync(1_000));
  }
}

test("the first night, from the story to the report", async () => {
  const app = await launch({ as: "newcomer" });
  await playGestures();
  // The story's beats also move on by themselves, so their number of taps isn't fixed.
  while (texts().includes("Tap to continue")) await press("Tap to continue", { ms: 500 });
  await press("Fall asleep sooner", { role: "radio" });
  await playGestures();
  await press("Skip");
  await press("Start tonight");
  await press("Continue as guest");
  await press("Radad", { role: "radio", ms: 2_000 });
  await press("Start sleep");

  await press(/07:30/);
  await playGestures();
  await press("Cancel");
  await press("Start sleep", { ms: 3_000 });
  expect(app.pathname()).toBe("/sleep");
  const { scheduled, alarms } = notificationCentre;
  expect([...scheduled.keys(), ...alarms.keys()]).toContainEqual(expect.stringMatching(/^wake-alarm/));
  await snoreFor(30);
  expect(texts()).toMatch(/[1-9]\|Snore/);

  jest.setSystemTime(Date.now() + 7 * HOUR);
  await press("End sleep");
  await press("End and save", { ms: 6_000 });
  expect(app.pathname()).toBe("/night-summary");
  await press(/View full report/, { ms: 3_000 });
  expect(app.pathname()).toMatch(/^\/history\/./);
  await press(/Show all/);
});
