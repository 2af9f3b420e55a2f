import { act, render } from "@testing-library/react";

import { useIdentity } from "@/lib/account/auth";
import { useApp } from "@/lib/night/app";
import { startSleepSoundscape, stopSleepSoundscape } from "@/lib/night/sleepEngine";
import { playSound } from "@/lib/sound/soundPlayer";
import { getSoundState } from "@/lib/sound/soundState";

import { SoundHandoff } from "./soundHandoff";

jest.mock("@/lib/account/auth", () => ({ useIdentity: jest.fn() }));
jest.mock("@/lib/night/app", () => ({ useApp: jest.fn() }));
jest.mock("@/lib/night/sleepEngine", () => ({
  canPlaySleepSoundscape: () => true,
  getSleepSoundscape: async () => null,
  startSleepSoundscape: jest.fn(),
  stopSleepSoundscape: jest.fn(async () => undefined),
}));
jest.mock("@/native/audioPlayer", () => ({
  audioPlayer: jest.requireActual("@/native/audioPlayer/fakeAudioPlayer").fakeAudioPlayer.audioPlayer,
}));

test("the sound goes with the night, also with one that ends while it is handed over", async () => {
  const { rerender } = render(<div />);
  const night = (isRecording: boolean) => {
    jest.mocked(useApp).mockReturnValue({ isRecording } as ReturnType<typeof useApp>);
    return act(async () => rerender(<SoundHandoff />));
  };

  await act(() => playSound({}, "Rain"));
  await night(true);
  expect(getSoundState()).toMatchObject({ label: "Rain", overnight: true });
  await night(false);
  expect(getSoundState().playing).toBe(false);
  expect(stopSleepSoundscape).not.toHaveBeenCalled();

  let started: () => void = () => undefined;
  jest.mocked(startSleepSoundscape).mockReturnValue(new Promise((resolve) => (started = resolve)));
  await act(() => playSound({}, "Rain"));
  await night(true);
  await night(false);
  await act(async () => started());
  expect(getSoundState().playing).toBe(false);
  expect(stopSleepSoundscape).toHaveBeenCalledTimes(1);
});

test("a change of account stops a preview, but not a running night's sound", async () => {
  const { rerender } = render(<div />);
  const show = (identity: string, isRecording: boolean) => {
    jest.mocked(useIdentity).mockReturnValue(identity);
    jest.mocked(useApp).mockReturnValue({ isRecording } as ReturnType<typeof useApp>);
    return act(async () => rerender(<SoundHandoff />));
  };
  jest.mocked(startSleepSoundscape).mockResolvedValue(undefined);

  await show("ada", false);
  await act(() => playSound({}, "Rain"));
  await show("ben", false);
  expect(getSoundState().playing).toBe(false);

  await act(() => playSound({}, "Rain"));
  await show("ben", true);
  await show("guest", true);
  expect(getSoundState().playing).toBe(true);
  await show("guest", false);
});
