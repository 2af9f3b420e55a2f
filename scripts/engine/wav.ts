/*
 * Reads WAV files into one channel at the engine's sample rate, and writes such samples back as
 * 16-bit WAV. Reading walks through the chunks until the sound turns up, averages its channels and
 * then changes the rate. The format has to come before the sound, since it says how the bytes are
 * read.
 */
import { readFileSync, writeFileSync } from "node:fs";

import { SAMPLE_RATE } from "@/lib/engine/types";

/** The samples of a WAV file as the detector wants them: one channel, 16 kHz. */
export function readWav(path: string): Float32Array {
  const file = readFileSync(path);
  if (file.toString("latin1", 0, 4) !== "RIFF" || file.toString("latin1", 8, 12) !== "WAVE") {
    throw new Error(`${path} is no WAV file.`);
  }
  // Left at zero when the sound comes before any format, which makes toMono throw.
  let channels = 0;
  let rate = 0;
  let bits = 0;
  let format = 0;
  for (let at = 12; at + 8 <= file.length;) {
    const name = file.toString("latin1", at, at + 4);
    const size = file.readUInt32LE(at + 4);
    const body = at + 8;
    if (name === "fmt ") {
      format = file.readUInt16LE(body);
      // An extensible header says the real format in its first two bytes further on.
      if (format === 0xfffe) format = file.readUInt16LE(body + 24);
      channels = file.readUInt16LE(body + 2);
      rate = file.readUInt32LE(body + 4);
      bits = file.readUInt16LE(body + 14);
    }
    if (name === "data") {
      // A header may claim more bytes than the file has; what is there gets read.
      const end = Math.min(file.length, body + size);
      return toDetectorRate(toMono(file.subarray(body, end), { path, format, channels, bits }), rate);
    }
    // Chunks start at even places, so one of 5 bytes takes up 6.
    at = body + size + (size % 2);
  }
  throw new Error(`${path} holds no sound.`);
}

type Layout = { path: string; format: number; channels: number; bits: number };

function toMono(data: Buffer, { path, format, channels, bits }: Layout): Float32Array {
  const bytes = bits / 8;
  const read = sampleReader(data, format, bits);
  if (!read || !channels) throw new Error(`${path} has a sample format that can't be read: ${format}, ${bits} bits.`);
  // An incomplete last frame is dropped: 1,003 bytes of 16-bit stereo make 250 samples.
  const mono = new Float32Array(Math.floor(data.length / bytes / channels));
  for (let i = 0; i < mono.length; i++) {
    let sum = 0;
    for (let channel = 0; channel < channels; channel++) sum += read((i * channels + channel) * bytes);
    mono[i] = sum / channels;
  }
  return mono;
}

/**
 * Format 1 is whole numbers and 3 is floating point. Whole numbers are scaled to between -1 and 1;
 * those of 8 bits are unsigned, with silence at 128. Null stands for a format it can't read.
 */
function sampleReader(data: Buffer, format: number, bits: number): ((at: number) => number) | null {
  if (format === 3 && bits === 32) return (at) => data.readFloatLE(at);
  if (format !== 1) return null;
  if (bits === 8) return (at) => (data.readUInt8(at) - 128) / 128;
  if (bits === 16) return (at) => data.readInt16LE(at) / 32_768;
  if (bits === 24) return (at) => data.readIntLE(at, 3) / 8_388_608;
  return bits === 32 ? (at) => data.readInt32LE(at) / 2_147_483_648 : null;
}

function toDetectorRate(samples: Float32Array, rate: number): Float32Array {
  if (rate === SAMPLE_RATE) return samples;
  const step = rate / SAMPLE_RATE;
  const result = new Float32Array(Math.floor(samples.length / step));
  for (let i = 0; i < result.length; i++) {
    // The mean over each new sample's time keeps what lies above the new rate from folding down.
    const from = Math.floor(i * step);
    // From 44,100 Hz the step is about 2.76, so the first new sample averages two old ones and the
    // second three. Below the engine's rate, the minimum of one repeats old samples instead of
    // dividing by zero.
    const to = Math.max(from + 1, Math.floor((i + 1) * step));
    let sum = 0;
    for (let k = from; k < to; k++) sum += samples[k]!;
    result[i] = sum / (to - from);
  }
  return result;
}

export function writeWav(path: string, samples: Float32Array): void {
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write("RIFF", 0, "latin1");
  file.writeUInt32LE(36 + samples.length * 2, 4);
  file.write("WAVEfmt ", 8, "latin1");
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(SAMPLE_RATE, 24);
  file.writeUInt32LE(SAMPLE_RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write("data", 36, "latin1");
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((sample, i) => {
    // Clamped first, because writeInt16LE throws on a number out of range.
    file.writeInt16LE(Math.round(Math.max(-1, Math.min(1, sample)) * 32_767), 44 + i * 2);
  });
  writeFileSync(path, file);
}
