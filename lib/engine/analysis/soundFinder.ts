import { Background, CALM } from "./background";
import { BANDS, sumBands } from "./bands";
import { Patter } from "./patter";
import { Sound } from "./sound";
import { FRAME_MS, FRAME_SIZE, HOP, Spectrum } from "./spectrum";
import { Texture } from "./texture";

const FRAMES_A_SECOND = 1000 / FRAME_MS;
/** Salience at which a sound begins. */
const STRIKING = 5;
/** Pauses up to this long stay within a sound: between syllables, between two coughs. */
const PAUSE_FRAMES = 30;
/** A sound is noticed a moment after it began. */
const BEFORE_FRAMES = 5;
/** Prominence below which a sound isn't worth a look. */
const FAINTEST = 1;

export type FoundSound = {
  /** Only valid during the call. */
  sound: Sound;
  /** The frame it began in. */
  at: number;
  /** What the network is told beside the picture. */
  circumstances: number[];
};

export type SoundFinderOptions = {
  onSound: (found: FoundSound) => void;
  /** A second has passed; `frame` is the one to come. */
  onSecond?: (frame: number) => void;
};

/** Cuts the stream into the sounds that stand out from the room. */
export class SoundFinder {
  /** Frames heard so far. */
  frame = 0;

  private readonly spectrum = new Spectrum();
  private readonly texture = new Texture(this.spectrum);
  private readonly background = new Background();
  private readonly patter = new Patter();
  private readonly sound = new Sound();
  private readonly samples = new Float32Array(FRAME_SIZE);
  private readonly bands = new Float32Array(BANDS);
  private readonly before = new Float32Array(BANDS * BEFORE_FRAMES);
  private held = 0;
  private listening = false;
  /** Part of the sound has lasted so long that it belongs to the room by now. */
  private lasting = false;
  private playing = false;
  private pause = 0;
  private began = 0;

  constructor(private readonly options: SoundFinderOptions) {}

  push(samples: Float32Array): void {
    for (let from = 0; from < samples.length;) {
      const take = Math.min(FRAME_SIZE - this.held, samples.length - from);
      this.samples.set(samples.subarray(from, from + take), this.held);
      this.held += take;
      from += take;
      if (this.held < FRAME_SIZE) return;
      this.hear();
      this.samples.copyWithin(0, HOP);
      this.held = FRAME_SIZE - HOP;
    }
  }

  /** Ends the sound that is being heard. */
  pauseHere(): void {
    this.held = 0;
    this.end();
  }

  /** The app's own soundscape began or ended: what is heard now is no event. */
  soundscape(playing: boolean): void {
    this.playing = playing;
    this.listening = false;
    this.background.relearn();
    this.patter.relearn();
  }

  private hear(): void {
    const { background, bands, samples, spectrum, sound, texture } = this;
    spectrum.measure(samples);
    sumBands(spectrum.power, bands);
    background.follow(bands, this.listening);
    if (!this.listening && background.salience > STRIKING) this.begin();
    if (this.listening) {
      const loud = background.suddenSalience > CALM;
      if (loud) texture.measure(samples, background.floor);
      else texture.rest();
      const audible = sound.add(bands, background, texture.values);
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
    const { before, background, sound, texture } = this;
    this.listening = true;
    this.lasting = false;
    this.pause = 0;
    this.began = this.frame - BEFORE_FRAMES;
    sound.clear();
    texture.rest();
    for (let i = 0; i < BEFORE_FRAMES; i++) {
      sound.add(before.subarray(i * BANDS, (i + 1) * BANDS), background, texture.values);
    }
  }

  /** It lasts: a fan or rain has become part of the room, anything livelier is told of so far. */
  private goOn(): void {
    if (this.sound.isSteady()) this.listening = false;
    else this.end();
  }

  private end(): void {
    const { background, patter, sound } = this;
    if (!this.listening) return;
    this.listening = false;
    sound.describe();
    const drops = patter.dropsBefore(sound, this.began * FRAME_MS);
    if (sound.prominence < FAINTEST) return;
    const circumstances = [
      Math.min(3, Math.log(sound.prominence) / 2),
      Math.log((sound.last - sound.first + 1) / FRAMES_A_SECOND) / 2,
      background.liveliness + 2,
      ...drops,
      this.playing ? 2 : 0,
    ];
    this.options.onSound({ sound, at: this.began, circumstances });
  }
}
