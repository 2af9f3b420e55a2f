import { Background, CALM } from "./background";
import { BANDS, sumBands } from "./bands";
import { Pitch } from "./pitch";
import { FRAME_MS, Sound } from "./sound";
import { FRAME_SIZE, Spectrum } from "./spectrum";
import { SAMPLE_RATE } from "../types";

const HOP = (SAMPLE_RATE * FRAME_MS) / 1000;
const FRAMES_A_SECOND = 1000 / FRAME_MS;
/** Salience at which a sound begins. */
const STRIKING = 5;
/** Pauses up to this long stay within a sound: between syllables, between two coughs. */
const PAUSE_FRAMES = 30;
/** A sound is noticed a moment after it began. */
const BEFORE_FRAMES = 5;
/** Samples in 2 ms. */
const MOMENT = 32;

export type SoundFinderOptions = {
  /** A sound has ended; `sound` is only valid during the call. `at` is the frame it began in. */
  onSound: (sound: Sound, at: number) => void;
  /** A second has passed; `frame` is the one to come. */
  onSecond?: (frame: number) => void;
};

/** Cuts the stream into the sounds that stand out from the room. */
export class SoundFinder {
  /** Frames heard so far. */
  frame = 0;

  private readonly spectrum = new Spectrum();
  private readonly pitch = new Pitch(this.spectrum);
  private readonly background = new Background();
  private readonly sound = new Sound();
  private readonly samples = new Float32Array(FRAME_SIZE);
  private readonly bands = new Float32Array(BANDS);
  private readonly before = new Float32Array(BANDS * BEFORE_FRAMES);
  private held = 0;
  private listening = false;
  /** Part of the sound has lasted so long that it belongs to the room by now. */
  private lasting = false;
  private pause = 0;
  private began = 0;

  constructor(private readonly options: SoundFinderOptions) {}

  push(samples: Float32Array): void {
    for (let from = 0; from < samples.length; ) {
      const take = Math.min(FRAME_SIZE - this.held, samples.length - from);
      this.samples.set(samples.subarray(from, from + take), this.held);
      this.held += take;
      from += take;
      if (this.held < FRAME_SIZE) return;
      this.hear(this.samples, 0);
      this.samples.copyWithin(0, HOP);
      this.held = FRAME_SIZE - HOP;
    }
  }

  /** Ends the sound that is being heard. */
  pauseHere(): void {
    this.held = 0;
    this.end();
  }

  /** The room's own sound has changed on purpose: what is heard now is no event. */
  relearn(): void {
    this.listening = false;
    this.background.relearn();
  }

  private hear(samples: Float32Array, start: number): void {
    const { background, bands, spectrum, sound } = this;
    spectrum.measure(samples, start);
    sumBands(spectrum.power, bands);
    background.follow(bands, this.listening);
    if (!this.listening && background.salience > STRIKING) this.begin();
    if (this.listening) {
      const loud = background.suddenSalience > CALM;
      if (loud) this.pitch.find(spectrum.power, background.floor);
      const audible = loud
        ? sound.add(bands, background, this.pitch.strength, this.pitch.period, suddenness(samples))
        : sound.add(bands, background, 0, 1, 0);
      this.pause = loud && audible ? 0 : this.pause + 1;
      if (background.absorbed) this.lasting = true;
      if (sound.full || background.absorbed > BANDS / 4) this.goOn();
      else if (this.pause > PAUSE_FRAMES) {
        if (this.lasting) this.goOn();
        else this.end();
      }
    } else {
      this.before.copyWithin(0, BANDS);
      this.before.set(bands, BANDS * (BEFORE_FRAMES - 1));
    }
    this.frame += 1;
    if (this.frame % FRAMES_A_SECOND === 0) this.options.onSecond?.(this.frame);
  }

  private begin(): void {
    const { before, background, sound } = this;
    this.listening = true;
    this.lasting = false;
    this.pause = 0;
    this.began = this.frame - BEFORE_FRAMES;
    sound.clear();
    for (let i = 0; i < BEFORE_FRAMES; i++) {
      sound.add(before.subarray(i * BANDS, (i + 1) * BANDS), background, 0, 1, 0);
    }
  }

  /** It lasts: a fan or rain has become part of the room, anything livelier is told of so far. */
  private goOn(): void {
    if (this.sound.isSteady()) this.listening = false;
    else this.end();
  }

  private end(): void {
    if (!this.listening) return;
    this.listening = false;
    this.sound.describe();
    this.options.onSound(this.sound, this.began);
  }
}

/** How much of the frame's power above the rumble comes within 2 ms: little for a hiss, above 1 for a knock. */
function suddenness(samples: Float32Array): number {
  const from = (FRAME_SIZE - HOP) / 2;
  let most = 0;
  let sum = 1e-12;
  for (let at = from; at < from + HOP; at += MOMENT) {
    let power = 0;
    for (let i = at; i < at + MOMENT; i++) {
      const step = samples[i]! - samples[i - 1]!;
      power += step * step;
    }
    sum += power;
    if (power > most) most = power;
  }
  return Math.log((most * HOP) / MOMENT / sum);
}
