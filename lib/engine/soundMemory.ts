import { SAMPLE_RATE } from "./types";

const LONGEST_SECONDS = 60;
const WAV_HEADER_BYTES = 44;

/** The last minute of sound: an event can only be kept once it is over and known to be one. */
export class SoundMemory {
  private readonly samples = new Int16Array(LONGEST_SECONDS * SAMPLE_RATE);
  private next = 0;
  private held = 0;

  push(samples: Float32Array): void {
    for (const sample of samples) {
      this.samples[this.next] = Math.max(-1, Math.min(1, sample)) * 32_767;
      this.next = (this.next + 1) % this.samples.length;
    }
    this.held = Math.min(this.samples.length, this.held + samples.length);
  }

  forget(): void {
    this.held = 0;
  }

  /** A WAV file of what was heard from `agoMs` on, or of the part still remembered; null for nothing. */
  cut(agoMs: number, lengthMs: number): Uint8Array<ArrayBuffer> | null {
    const ago = Math.round((agoMs * SAMPLE_RATE) / 1000);
    const from = Math.min(this.held, ago);
    const length = Math.min(from, Math.round((lengthMs * SAMPLE_RATE) / 1000));
    if (length <= 0) return null;
    const file = new DataView(new ArrayBuffer(WAV_HEADER_BYTES + length * 2));
    writeWavHeader(file, length);
    const first = this.next - from + this.samples.length;
    for (let i = 0; i < length; i++) {
      file.setInt16(WAV_HEADER_BYTES + i * 2, this.samples[(first + i) % this.samples.length]!, true);
    }
    return new Uint8Array(file.buffer);
  }
}

function writeWavHeader(file: DataView, length: number): void {
  const word = (at: number, text: string) => [...text].forEach((c, i) => file.setUint8(at + i, c.charCodeAt(0)));
  word(0, "RIFF");
  file.setUint32(4, file.byteLength - 8, true);
  word(8, "WAVEfmt ");
  file.setUint32(16, 16, true);
  file.setUint16(20, 1, true);
  file.setUint16(22, 1, true);
  file.setUint32(24, SAMPLE_RATE, true);
  file.setUint32(28, SAMPLE_RATE * 2, true);
  file.setUint16(32, 2, true);
  file.setUint16(34, 16, true);
  word(36, "data");
  file.setUint32(40, length * 2, true);
}
