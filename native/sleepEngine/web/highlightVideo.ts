import { Asset } from "expo-asset";

import { download } from "@/native/browser/download";
import { inTime } from "@/native/browser/inTime";
import { NightColor, RevozInk } from "@/ui/tones";

/** What is written on the video. */
type Caption = { [Field in "name" | "title" | "accent" | "time" | "date" | "duration" | "avatar"]?: string };

const WIDTH = 720;
const HEIGHT = 1280;
const MARGIN = 64;
const BARS = 48;
const FRAMES_A_SECOND = 30;
const FORMATS = ["video/mp4;codecs=avc1.42E01F,mp4a.40.2", "video/webm;codecs=vp9,opus", "video/webm"];
const SOUND_PATIENCE_MS = 3_000;
const ENCODER_PATIENCE_MS = 10_000;
const LAST_PICTURE_MS = 500;
/** A smaller file holds its header and no picture. */
const LEAST_VIDEO_BYTES = 2_048;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

async function loadAvatar(buddy: string | undefined): Promise<ImageBitmap> {
  const rudu = require("@/assets/cast/rudu-sticker.png");
  const sticker = Asset.fromModule(buddy === "radad" ? require("@/assets/cast/radad-sticker.png") : rudu);
  return createImageBitmap(await (await fetch(sticker.uri)).blob());
}

/** The loudness of each part of the clip, from 0 to 1. */
function loudness(samples: Float32Array): number[] {
  const length = Math.ceil(samples.length / BARS);
  const parts = Array.from({ length: BARS }, (_, bar) => samples.subarray(bar * length, (bar + 1) * length));
  const power = (part: Float32Array) => part.reduce((sum, sample) => sum + sample * sample, 0) / (part.length || 1);
  const levels = parts.map((part) => Math.sqrt(power(part)));
  const loudest = Math.max(...levels, Number.EPSILON);
  return levels.map((level) => level / loudest);
}

function createCard(pen: CanvasRenderingContext2D, caption: Caption, avatar: ImageBitmap, levels: number[]) {
  const write = (text: string | undefined, size: number, y: number, color: string, weight = 400) => {
    pen.font = `${weight} ${size}px system-ui, sans-serif`;
    pen.fillStyle = color;
    pen.fillText(text ?? "", WIDTH / 2, y, WIDTH - 2 * MARGIN);
  };
  const sky = pen.createLinearGradient(0, 0, 0, HEIGHT);
  sky.addColorStop(0, NightColor.page);
  sky.addColorStop(1, NightColor.brand);

  /** The picture at a moment of the clip, from 0 to 1. */
  return (progress: number) => {
    pen.textAlign = "center";
    pen.fillStyle = sky;
    pen.fillRect(0, 0, WIDTH, HEIGHT);
    write(caption.accent, 30, 130, RevozInk.gold, 700);
    write(caption.title, 72, 220, NightColor.ink, 700);
    write([caption.date, caption.time].filter(Boolean).join(" · "), 32, 280, NightColor.muted);
    pen.drawImage(avatar, (WIDTH - 440) / 2, 350, 440, 440);
    const step = (WIDTH - 2 * MARGIN) / BARS;
    levels.forEach((level, bar) => {
      const height = 12 + level * 180;
      pen.fillStyle = bar / BARS < progress ? RevozInk.gold : NightColor.accent;
      pen.fillRect(MARGIN + bar * step, 950 - height / 2, step * 0.6, height);
    });
    write(caption.duration, 36, 1110, NightColor.muted);
    write(caption.name, 40, 1190, NightColor.ink, 600);
  };
}

function downloadVideo(video: Blob): void {
  const name = `zevivu-highlight.${video.type.startsWith("video/mp4") ? "mp4" : "webm"}`;
  download(new File([video], name, { type: video.type }));
}

/** Records the stream while `scene` runs, which is once the encoder is at work: it drops all that comes before. */
async function record(stream: MediaStream, scene: () => Promise<void>): Promise<Blob> {
  const mimeType = FORMATS.find((format) => MediaRecorder.isTypeSupported(format));
  const recorder = new MediaRecorder(stream, { mimeType, videoBitsPerSecond: 2_500_000 });
  const pieces: Blob[] = [];
  recorder.ondataavailable = ({ data }) => pieces.push(data);
  const started = new Promise((resolve) => (recorder.onstart = resolve));
  const stopped = new Promise((resolve) => (recorder.onstop = resolve));
  let failed = false;
  recorder.onerror = () => (failed = true);

  recorder.start();
  await Promise.race([started, pause(ENCODER_PATIENCE_MS)]);
  await scene();
  recorder.stop();
  await stopped;
  const video = new Blob(pieces, { type: recorder.mimeType });
  if (failed || video.size < LEAST_VIDEO_BYTES) throw new Error("The video could not be recorded.");
  return video;
}

/** Films the caption while the clip plays unheard, and gives the video to the browser's downloads. */
export async function saveHighlightVideo(clip: ArrayBuffer, caption: Caption): Promise<void> {
  const canvas = Object.assign(document.createElement("canvas"), { width: WIDTH, height: HEIGHT });
  const pen = canvas.getContext("2d");
  if (!pen) throw new Error("This browser can't draw.");
  const context = new AudioContext();
  let frames: ReturnType<typeof setInterval> | undefined;
  try {
    // Without a sound output, the clip never begins to play, and so never ends.
    await inTime(context.resume(), SOUND_PATIENCE_MS);
    const buffer = await context.decodeAudioData(clip);
    const draw = createCard(pen, caption, await loadAvatar(caption.avatar), loudness(buffer.getChannelData(0)));
    const sound = context.createMediaStreamDestination();
    const source = new AudioBufferSourceNode(context, { buffer });
    source.connect(sound);
    // The encoder starts only when picture and sound both flow.
    const silence = new ConstantSourceNode(context, { offset: 0 });
    silence.connect(sound);
    silence.start();
    let startedAt = Infinity;
    frames = setInterval(() => draw((context.currentTime - startedAt) / buffer.duration), 1000 / FRAMES_A_SECOND);

    const film = new MediaStream([...canvas.captureStream(FRAMES_A_SECOND).getTracks(), ...sound.stream.getTracks()]);
    const filmed = record(film, async () => {
      startedAt = context.currentTime;
      source.start();
      await new Promise((resolve) => (source.onended = resolve));
      await pause(LAST_PICTURE_MS);
    });
    // The output may also go away meanwhile.
    downloadVideo(await inTime(filmed, buffer.duration * 1000 + 2 * ENCODER_PATIENCE_MS));
  } finally {
    clearInterval(frames);
    context.close().catch(() => undefined);
  }
}
