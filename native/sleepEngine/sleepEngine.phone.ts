import { requestPermissionsAsync } from "expo-notifications";
import { Platform } from "react-native";
import { AudioContext, AudioRecorder, RecordingNotificationManager } from "react-native-audio-api";

import { MINUTE } from "@/lib/time/durations";
import { speaker } from "@/native/audioPlayer/speaker";
import { inBackground } from "@/testing/phone/background";
import { notificationCentre } from "@/testing/phone/mocks/notifications";

import { sleepEngine } from "./index";

jest.mock("expo-asset", () => ({
  Asset: { fromModule: () => ({ downloadAsync: async () => ({ localUri: "file://alarm.wav" }) }) },
}));

const startNight = async () => sleepEngine?.startSession(new Date(Date.now() + MINUTE).toISOString());

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  notificationCentre.allowed = true;
});
afterEach(() => sleepEngine?.deletePrivateSleepData?.());

test("in the background, a microphone that fell silent is opened again", () =>
  inBackground(async () => {
    const start = jest.spyOn(AudioRecorder.prototype, "start");
    await startNight();
    await jest.advanceTimersByTimeAsync(12_000);
    expect(start).toHaveBeenCalledTimes(2);
  }));

test("in the background, a speaker that nobody uses rests", () =>
  inBackground(async () => {
    await speaker.wake();
    await jest.advanceTimersByTimeAsync(3_000);
    expect(speaker.awake).toBe(false);
  }));

if (Platform.OS === "android") {
  test("without notifications the night starts, says so, and rings from the app", () =>
    inBackground(async () => {
      notificationCentre.allowed = false;
      const play = jest.spyOn(AudioContext.prototype, "createBufferSource");
      expect(await startNight()).toMatchObject({ status: "recording", alarmUnsure: true });
      const [asked = NaN] = jest.mocked(requestPermissionsAsync).mock.invocationCallOrder;
      expect(jest.mocked(RecordingNotificationManager.show).mock.invocationCallOrder[0]).toBeGreaterThan(asked);
      await jest.advanceTimersByTimeAsync(MINUTE);
      expect(play).toHaveBeenCalledTimes(1);
    }));
} else {
  test("without notifications no night with an alarm starts", async () => {
    notificationCentre.allowed = false;
    await expect(startNight()).rejects.toThrow("WAKE_ALARM_DENIED");
  });
}
