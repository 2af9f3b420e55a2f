import type { Background } from "./background";
import { BANDS } from "./bands";
import { TEXTURES } from "./texture";

/** A longer sound is described in parts, so that memory stays constant. */
const MOST_FRAMES = 600;
/** 25 dB below its loudest moment a sound is over. */
const FADED = 1 / 300;
/** What adds less than this share to the room's own power goes unnoticed. */
const AUDIBLE = 0.5;
/** The picture goes on for so many frames after the sound: how it dies away tells a knock from a cough. */
const TAIL_FRAMES = 10;
/** The picture shows what is up to 40 dB below the loudest moment. */
const DEPTH = 1e4;

/** A steady sound changes less than this from one half second to the next. */
const STEADY_STEP = 25;
const STEADY_CHANGE = 1.7;

/** Numbers in a row of the picture, as the network learned them: two a band, the loudness of all, and the texture. */
export const ROW = 2 * BANDS + 1 + TEXTURES;
/** Groups of neighbouring bands in the coarse spectrum. */
export const COLOURS = 10;

/**
 * One sound as it was heard above the background, frame by frame.
 * It is kept only until it has been named.
 */
export class Sound {
  /** First and last frame in which it was really heard. */
  first = 0;
  last = 0;
  /** Loudest frame, as a multiple of the background's power. */
  prominence = 0;
  /** The logarithm of each group's share in its power. */
  readonly colour = new Float32Array(COLOURS);

  private readonly rows = new Float32Array(MOST_FRAMES * ROW);
  /** With the background and without it. */
  private readonly power = new Float32Array(MOST_FRAMES);
  private readonly energy = new Float32Array(MOST_FRAMES);
  private frames = 0;
  private room = 0;
  private loudest = 0;

  clear(): void {
    this.frames = 0;
    this.room = 0;
    this.loudest = 0;
  }

  get full(): boolean {
    return this.frames === MOST_FRAMES;
  }

  /** What the network looks at, once the sound is described: one row a frame. */
  get picture(): Float32Array {
    return this.rows.subarray(0, Math.min(this.frames, this.last + 1 + TAIL_FRAMES) * ROW);
  }

  /** Takes in the next frame; false when next to nothing of the sound is left in it. */
  add(bands: Float32Array, { floor, ceiling }: Background, texture: Float32Array): boolean {
    const { rows } = this;
    const at = this.frames * ROW;
    let energy = 0;
    let room = 0;
    let power = 0;
    for (let b = 0; b < BANDS; b++) {
      const now = bands[b]!;
      power += now;
      room += floor[b]!;
      energy += rows[at + b] = now > ceiling[b]! ? now - floor[b]! : 0;
      rows[at + BANDS + b] = now / floor[b]!;
    }
    rows.set(texture, at + ROW - TEXTURES);
    this.power[this.frames] = power;
    this.energy[this.frames] = energy;
    this.room += room;
    this.frames += 1;
    if (energy > this.loudest) this.loudest = energy;
    return energy > Math.max(room * AUDIBLE, this.loudest * FADED);
  }

  /** Whether it has been even for the last seconds, or slowly swells or fades. */
  isSteady(): boolean {
    let before = 0;
    for (let end = this.frames; end >= STEADY_STEP && end > this.frames - 8 * STEADY_STEP; end -= STEADY_STEP) {
      let sum = 0;
      for (let i = end - STEADY_STEP; i < end; i++) sum += this.power[i]!;
      if (before && (sum > before * STEADY_CHANGE || before > sum * STEADY_CHANGE)) return false;
      before = sum + 1e-12;
    }
    return true;
  }

  /** Once it has ended: finds where it really begins and ends, and draws its picture. */
  describe(): void {
    const { energy, frames, loudest } = this;
    const room = this.room / frames;
    const heard = Math.min(Math.max(loudest * FADED, room * AUDIBLE), loudest / 4);
    this.prominence = loudest / room;
    this.first = 0;
    while (energy[this.first]! < heard) this.first += 1;
    this.last = frames - 1;
    while (energy[this.last]! < heard) this.last -= 1;
    this.findColour(heard);
    this.draw();
  }

  private findColour(heard: number): void {
    const { colour, energy, rows } = this;
    colour.fill(0);
    let sum = 1e-12;
    for (let i = this.first; i <= this.last; i++) {
      if (energy[i]! <= heard) continue;
      const loudness = Math.sqrt(energy[i]!);
      sum += loudness;
      for (let b = 0; b < BANDS; b++) colour[Math.min(COLOURS - 1, b >> 1)]! += rows[i * ROW + b]! / loudness;
    }
    for (let group = 0; group < COLOURS; group++) colour[group] = Math.log(colour[group]! / sum + 0.002) / 2;
  }

  /** Each band against the sound's loudest moment, which is the same in any room, and against the room. */
  private draw(): void {
    const { energy, picture } = this;
    const scale = DEPTH / (this.loudest + 1e-14);
    for (let at = 0; at < picture.length; at += ROW) {
      for (let b = at; b < at + BANDS; b++) {
        picture[b] = picture[b] ? Math.log(1 + picture[b]! * scale) / 4 : 0;
        picture[BANDS + b] = 1.5 * Math.max(0, 1 - 1 / Math.sqrt(picture[BANDS + b]!));
      }
      picture[at + 2 * BANDS] = Math.log(1 + energy[at / ROW]! * scale) / 4;
    }
  }
}
