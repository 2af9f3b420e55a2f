import type { Background } from "./background";
import { BANDS } from "./bands";

export const FRAME_MS = 20;
/** A longer sound is described in parts, so that memory stays constant. */
const MOST_FRAMES = 600;
/** 25 dB below its loudest moment a sound is over. */
const FADED = 1 / 300;

/** What adds less than this share to the room's own power goes unnoticed. */
const AUDIBLE = 0.5;

/** A steady sound changes less than this from one half second to the next. */
const STEADY_STEP = 25;
const STEADY_CHANGE = 1.7;

const GROUPS = 10;
/** Which of the ten groups of the coarse spectrum a band belongs to. */
const GROUP_OF_BAND = Uint8Array.from({ length: BANDS }, (_, band) => Math.min(GROUPS - 1, band >> 1));
/** Middles of the bands in octaves above 100 Hz. */
const PLACES = Float32Array.from({ length: BANDS }, (_, band) => (band * 6) / BANDS + 0.3);

/** First trait that tells of clicks. */
const CLICKS = 32 + 2 * GROUPS;
/** Suddenness of a frame that holds a click, and of one that doesn't. */
const CLICK = 1.2;
const FLOW = 0.9;

export const TRAITS = CLICKS + 8;

/**
 * One sound as it was heard above the background, frame by frame.
 * It is kept in bands only, from which nobody can make out words.
 */
export class Sound {
  frames = 0;
  /** First and last frame in which it was really heard. */
  first = 0;
  last = 0;
  /** Loudest frame, as a multiple of the background's power. */
  prominence = 0;
  readonly traits = new Float32Array(TRAITS);

  private readonly bands = new Float32Array(MOST_FRAMES * BANDS);
  /** With the background and without it. */
  private readonly power = new Float32Array(MOST_FRAMES);
  private readonly energy = new Float32Array(MOST_FRAMES);
  private readonly strength = new Float32Array(MOST_FRAMES);
  private readonly period = new Float32Array(MOST_FRAMES);
  private readonly centre = new Float32Array(MOST_FRAMES);
  private readonly clicks = new Float32Array(MOST_FRAMES);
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

  /** Takes in the next frame, `click` as `suddenness` tells it; false when next to nothing of the sound is left in it. */
  add(bands: Float32Array, { floor, ceiling }: Background, strength: number, period: number, click: number): boolean {
    const at = this.frames * BANDS;
    let energy = 0;
    let place = 0;
    let weight = 1e-12;
    let room = 0;
    let power = 0;
    for (let b = 0; b < BANDS; b++) {
      power += bands[b]!;
      const excess = bands[b]! > ceiling[b]! ? bands[b]! - floor[b]! : 0;
      this.bands[at + b] = excess;
      energy += excess;
      room += floor[b]!;
      const heard = Math.sqrt(excess);
      weight += heard;
      place += heard * PLACES[b]!;
    }
    this.power[this.frames] = power;
    this.energy[this.frames] = energy;
    this.centre[this.frames] = place / weight;
    this.strength[this.frames] = strength;
    this.period[this.frames] = period;
    this.clicks[this.frames] = click;
    this.room += room;
    this.frames += 1;
    if (energy > this.loudest) this.loudest = energy;
    return energy > Math.max(room, this.loudest * FADED);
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

  /** Fills `traits` and finds where the sound really begins and ends. */
  describe(): void {
    const { energy, frames, traits } = this;
    let peak = 0;
    for (let i = 1; i < frames; i++) if (energy[i]! > energy[peak]!) peak = i;
    const loudest = energy[peak]!;
    const room = this.room / Math.max(1, frames);
    const heard = Math.max(loudest * FADED, room * AUDIBLE);
    this.prominence = loudest / (room + 1e-12);
    this.first = 0;
    while (this.first < peak && energy[this.first]! < heard) this.first += 1;
    this.last = frames - 1;
    while (this.last > peak && energy[this.last]! < heard) this.last -= 1;
    traits.fill(0);
    this.describeCourse(peak, heard);
    this.describeColour(peak, heard);
    this.describePitch(heard);
    this.describeClicks(peak, heard);
  }

  /** How loudness goes: the length of the sound and of its bursts, how fast they rise and fall. */
  private describeCourse(peak: number, heard: number): void {
    const { energy, first, last, traits } = this;
    const length = last - first + 1;
    let active = 0;
    let bursts = 0;
    let pause = 9;
    let sum = 0;
    let logs = 0;
    let squares = 0;
    let swings = 0;
    let low = Infinity;
    let high = 0;
    let smooth = 0;
    for (let i = first; i <= last; i++) {
      const now = energy[i]!;
      smooth += (now - smooth) * 0.4;
      // A swing is a fall to less than half and a rise to more than double: a syllable, a knock, a clap.
      if (smooth > high) high = smooth;
      if (smooth < high / 2.5) {
        high = smooth;
        low = Math.min(low, smooth);
      }
      if (smooth < low) low = smooth;
      if (smooth > low * 2.5 && smooth > heard) {
        swings += 1;
        low = Infinity;
        high = smooth;
      }
      if (now < heard) {
        pause += 1;
        continue;
      }
      if (pause > 3) bursts += 1;
      pause = 0;
      active += 1;
      sum += now;
      const level = Math.log(now);
      logs += level;
      squares += level * level;
    }
    const mean = logs / active;
    const deviation = Math.sqrt(Math.max(0, squares / active - mean * mean));
    let rise = 0;
    while (peak - rise > first && energy[peak - rise]! > energy[peak]! * 0.1) rise += 1;
    let fall = 0;
    while (peak + fall < last && energy[peak + fall]! > energy[peak]! * 0.1) fall += 1;
    let half = 0;
    for (let i = first; i <= last; i++) if (energy[i]! > energy[peak]! * 0.1) half += 1;
    // A knock is over at once; after the burst of a cough air goes on rushing for a while.
    const after = (from: number, to: number) => {
      let rest = 0;
      for (let i = peak + from; i < peak + to && i <= last; i++) rest += energy[i]!;
      return Math.log(rest / (to - from) / energy[peak]! + 0.001) / 2;
    };
    traits[29] = after(3, 8);
    traits[30] = after(8, 15);
    traits[31] = after(15, 25);
    traits[0] = Math.log(length / 50);
    traits[1] = active / length;
    traits[2] = Math.log(bursts);
    traits[3] = Math.log(active / bursts / 50);
    traits[4] = Math.log((rise + 1) / 50);
    traits[5] = Math.log((fall + 1) / 50);
    traits[6] = deviation;
    traits[7] = Math.log((energy[peak]! * active) / sum);
    traits[8] = (swings * 50) / (length + 25);
    traits[9] = Math.log(this.prominence + 0.1) / 2;
    traits[10] = half / length;
    traits[11] = (peak - first) / length;
    traits[12] = Math.log(swings + 1);
  }

  /** How power spreads over the bands: in all, at the loudest moment, and how that changes. */
  private describeColour(peak: number, heard: number): void {
    const { bands, energy, centre, first, last, traits } = this;
    const whole = new Float32Array(GROUPS);
    const burst = new Float32Array(GROUPS);
    let active = 0;
    let sum = 0;
    let squares = 0;
    let change = 0;
    let changes = 0;
    let onset = 0;
    let onsets = 0;
    for (let i = first; i <= last; i++) {
      const now = energy[i]!;
      if (now < heard) continue;
      active += 1;
      sum += centre[i]!;
      squares += centre[i]! * centre[i]!;
      const share = 1 / Math.sqrt(now);
      for (let b = 0; b < BANDS; b++) {
        const part = bands[i * BANDS + b]!;
        whole[GROUP_OF_BAND[b]!]! += part * share;
        if (Math.abs(i - peak) <= 2) burst[GROUP_OF_BAND[b]!]! += part;
      }
      if (i > first && energy[i - 1]! >= heard) {
        change += Math.abs(centre[i]! - centre[i - 1]!);
        changes += 1;
      }
      if (i < peak && i >= peak - 6) {
        onset += centre[i]!;
        onsets += 1;
      }
    }
    const mean = sum / active;
    traits[13] = mean;
    traits[14] = Math.sqrt(Math.max(0, squares / active - mean * mean));
    traits[15] = changes ? (change / changes) * 4 : 0;
    traits[16] = onsets ? onset / onsets - mean : 0;
    traits[17] = centre[peak]! - mean;
    let late = 0;
    let lates = 0;
    for (let i = peak + 3; i <= last && i < peak + 16; i++) {
      if (energy[i]! < heard) continue;
      late += centre[i]!;
      lates += 1;
    }
    traits[18] = lates ? late / lates - centre[peak]! : 0;
    this.share(whole, 32);
    this.share(burst, 32 + GROUPS);
    let flat = 0;
    for (let g = 0; g < GROUPS; g++) flat += traits[32 + g]!;
    traits[19] = flat / GROUPS;
  }

  private share(groups: Float32Array, at: number): void {
    let sum = 1e-12;
    for (const power of groups) sum += power;
    groups.forEach((power, g) => {
      this.traits[at + g] = Math.log(power / sum + 0.002) / 2;
    });
  }

  /** Whether it has a pitch, which one, and how it moves. */
  private describePitch(heard: number): void {
    const { energy, strength, period, first, last, traits } = this;
    let active = 0;
    let weight = 1e-12;
    let sum = 0;
    let voiced = 0;
    let clear = 0;
    let pitch = 0;
    let squares = 0;
    let moves = 0;
    let moved = 0;
    let longest = 0;
    let run = 0;
    let strongest = 0;
    for (let i = first; i <= last; i++) {
      if (energy[i]! < heard) {
        run = 0;
        continue;
      }
      const now = strength[i]!;
      const loud = Math.sqrt(energy[i]!);
      active += 1;
      weight += loud;
      sum += loud * now;
      strongest = Math.max(strongest, now);
      if (now > 0.6) clear += 1;
      if (now < 0.4) {
        run = 0;
        continue;
      }
      const tone = Math.log2(period[i]! / 100);
      voiced += 1;
      pitch += tone;
      squares += tone * tone;
      const step = i > first && strength[i - 1]! >= 0.4 ? Math.abs(tone - Math.log2(period[i - 1]! / 100)) : 1;
      if (step < 0.15) {
        run += 1;
        longest = Math.max(longest, run);
        moves += step;
        moved += 1;
      } else run = 0;
    }
    const mean = voiced ? pitch / voiced : 0;
    traits[20] = sum / weight;
    traits[21] = voiced / active;
    traits[22] = clear / active;
    traits[23] = mean;
    traits[24] = voiced ? Math.sqrt(Math.max(0, squares / voiced - mean * mean)) : 0;
    traits[25] = moved / active;
    traits[26] = Math.log((longest + 1) / 10);
    traits[27] = moved ? (moves / moved) * 20 : 0;
    traits[28] = strongest;
  }

  /** Whether its power comes in knocks or flows: a drawer from a cough, a page from a sheet. */
  private describeClicks(peak: number, heard: number): void {
    const { clicks, energy, first, last, traits } = this;
    let weight = 1e-12;
    let weighted = 0;
    let most = 0;
    let clicking = 0;
    let active = 0;
    let ready = true;
    let onsets = 0;
    let sum = 0;
    let squares = 0;
    let after = 0;
    let afters = 0;
    for (let i = first; i <= last; i++) {
      if (energy[i]! < heard) continue;
      const now = clicks[i]!;
      const loud = Math.sqrt(energy[i]!);
      weight += loud;
      weighted += loud * now;
      most = Math.max(most, now);
      active += 1;
      sum += now;
      squares += now * now;
      if (now > CLICK) {
        clicking += 1;
        if (ready) onsets += 1;
        ready = false;
      } else if (now < FLOW) ready = true;
      if (i > peak && i <= peak + 8) {
        after += now;
        afters += 1;
      }
    }
    traits[CLICKS] = weighted / weight;
    traits[CLICKS + 1] = most;
    traits[CLICKS + 2] = clicks[peak]!;
    traits[CLICKS + 3] = clicking / active;
    traits[CLICKS + 4] = Math.max(clicks[Math.max(0, peak - 1)]!, clicks[Math.min(last, peak + 1)]!);
    traits[CLICKS + 5] = Math.log(onsets + 0.5);
    traits[CLICKS + 6] = Math.sqrt(Math.max(0, squares / active - (sum / active) ** 2));
    traits[CLICKS + 7] = afters ? after / afters : CLICK;
  }
}
