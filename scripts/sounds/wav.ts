const HEADER = 44;

const words = (...values: number[]) => Buffer.from(Uint32Array.from(values).buffer);

/** 16-bit mono. Samples lie between -1 and 1. */
export function encodeWav(samples: Float64Array, sampleRate: number): Buffer {
  const data = Buffer.from(Int16Array.from(samples, (sample) => Math.round(sample * 32767)).buffer);
  const oneChannel = 0x0001_0001;
  const twoBytes = 0x0010_0002;
  return Buffer.concat([
    Buffer.from("RIFF"),
    words(HEADER - 8 + data.length),
    Buffer.from("WAVEfmt "),
    words(16, oneChannel, sampleRate, sampleRate * 2, twoBytes),
    Buffer.from("data"),
    words(data.length),
    data,
  ]);
}

/** Reads back what `encodeWav` wrote. */
export function decodeWav(file: Buffer): { samples: Float64Array; sampleRate: number } {
  const samples = new Float64Array((file.length - HEADER) / 2);
  return {
    samples: samples.map((_, index) => file.readInt16LE(HEADER + index * 2) / 32768),
    sampleRate: file.readUInt32LE(24),
  };
}
