const HEADER = 44;

/** 16-bit mono. Samples lie between -1 and 1. */
export function encodeWav(samples: Float64Array, sampleRate: number): Buffer {
  const file = Buffer.alloc(HEADER + samples.length * 2);
  file.write("RIFF", 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write("WAVEfmt ", 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(sampleRate, 24);
  file.writeUInt32LE(sampleRate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write("data", 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((sample, index) => file.writeInt16LE(Math.round(sample * 32767), HEADER + index * 2));
  return file;
}

/** Reads back what `encodeWav` wrote. */
export function decodeWav(file: Buffer): { samples: Float64Array; sampleRate: number } {
  const samples = new Float64Array((file.length - HEADER) / 2);
  return {
    samples: samples.map((_, index) => file.readInt16LE(HEADER + index * 2) / 32768),
    sampleRate: file.readUInt32LE(24),
  };
}
