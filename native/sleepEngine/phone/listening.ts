import { Platform } from "react-native";
import { AudioManager, AudioRecorder, RecordingNotificationManager } from "react-native-audio-api";

import { translate } from "@/i18n/translate";
import { EngineError } from "@/lib/engine/engineError";
import { createNightEar, type EarReport, type NightEar } from "@/lib/engine/nightEar";
import type { Listening } from "@/lib/engine/ports";
import { SAMPLE_RATE } from "@/lib/engine/types";
import { backgroundTimer } from "@/native/backgroundTimer";

const SILENT_MS = 5_000;

async function askForMicrophone(): Promise<void> {
  // A permission prompt needs the foreground, so reopening the microphone at night shows none.
  if ((await AudioManager.checkRecordingPermissions()) === "Granted") return;
  if ((await AudioManager.requestRecordingPermissions()) !== "Granted") throw new EngineError("ERR_MICROPHONE_DENIED");
}

/** Android lets an app go on listening in the background only under a notice; iOS shows its own sign. */
async function showNotice(): Promise<void> {
  if (Platform.OS !== "android") return;
  await RecordingNotificationManager.show({
    title: translate("sleepTracking"),
    contentText: translate("slxRecordingHint"),
    smallIconResourceName: "notification_icon",
    pauseActionTitle: translate("recordingPause"),
    resumeActionTitle: translate("recordingResume"),
    deepLinkUri: "zevivu://sleep",
    usesChronometer: true,
    // The library would remember it of an earlier recorder.
    paused: false,
  });
}

/** The buttons of Android's notice act on the recorder by themselves. */
function watchNotice(pressed: () => void): () => void {
  if (Platform.OS !== "android") return () => undefined;
  const watches = (["recordingNotificationPause", "recordingNotificationResume"] as const).map((button) =>
    RecordingNotificationManager.addEventListener(button, pressed),
  );
  return () => watches.forEach((watch) => watch.remove());
}

async function start(recorder: AudioRecorder, alone: boolean): Promise<void> {
  AudioManager.setAudioSessionOptions({
    iosCategory: "playAndRecord",
    iosMode: "default",
    iosOptions: ["defaultToSpeaker", "allowBluetoothA2DP", ...(alone ? [] : (["mixWithOthers"] as const))],
    iosAllowHaptics: true,
  });
  await AudioManager.setAudioSessionActivity(true);
  const started = await recorder.start();
  if (started.status === "error") throw new EngineError("ERR_RECORDING_FAILED", started.message);
}

/** Only Android's notice has a pause. iOS says so, too, of a recorder whose microphone was lost. */
const isPaused = (recorder: AudioRecorder | null) =>
  Platform.OS === "android" && recorder !== null && recorder.isPaused();

/** A microphone can stop without an error, for instance when iOS fails to follow a change of headphones. */
function watchSilence(recorder: AudioRecorder, heardAt: () => number, lost: () => void): () => void {
  let cancel = backgroundTimer(SILENT_MS, function check() {
    cancel = backgroundTimer(SILENT_MS, check);
    if (Date.now() - heardAt() > SILENT_MS && !isPaused(recorder)) lost();
  });
  return () => cancel();
}

/** Reports audio interruptions; on Android that would take the audio focus and pause other apps. */
function watchInterruptions(lost: () => void): () => void {
  if (Platform.OS !== "ios") return () => undefined;
  AudioManager.observeAudioInterruptions(true);
  const watch = AudioManager.addSystemEventListener("interruption", ({ type }) => {
    if (type === "began") lost();
  });
  return () => watch.remove();
}

/** Joins the phone's microphone to the analysis, one second at a time. */
export function listen(report: (report: EarReport) => void, onPause: () => void): Listening {
  let ear: NightEar | null = null;
  let recorder: AudioRecorder | null = null;
  let heardAt = 0;
  let close: () => void = () => undefined;

  function hear(samples: Float32Array): void {
    heardAt = Date.now();
    // While another app has the microphone, Android delivers nothing but zeros.
    if (samples.some((sample) => sample !== 0)) ear?.hear(samples, heardAt);
  }

  function shut(): void {
    close();
    close = () => undefined;
  }

  return {
    paused: () => isPaused(recorder),
    async open(lost) {
      await askForMicrophone();
      await showNotice();
      const opened = (recorder = new AudioRecorder());
      opened.onAudioReady({ sampleRate: SAMPLE_RATE, bufferLength: SAMPLE_RATE, channelCount: 1 }, ({ buffer }) =>
        hear(buffer.getChannelData(0)),
      );
      opened.onError(lost);
      // After a call in the night iOS may refuse the microphone to an app that lets others play meanwhile.
      await start(opened, false).catch(() => start(opened, true));
      heardAt = Date.now();
      const ignoreInterruptions = watchInterruptions(lost);
      const ignoreSilence = watchSilence(opened, () => heardAt, lost);
      const ignoreNotice = watchNotice(onPause);
      close = () => {
        ignoreNotice();
        ignoreInterruptions();
        ignoreSilence();
        opened.clearOnError();
        opened.clearOnAudioReady();
        opened.stop().catch(() => undefined);
      };
    },
    shut,
    begin(options) {
      ear = createNightEar(options, report);
    },
    soundscape: (playing) => ear?.soundscape(playing),
    async finish() {
      shut();
      await RecordingNotificationManager.hide().catch(() => undefined);
      return ear?.finish(Date.now()) ?? null;
    },
  };
}
