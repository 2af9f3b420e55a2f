import type { SleepEventKind } from "@/lib/night/types";

import type { DetectedEvent } from "../types";
import type { Sound } from "./sound";
import { isBreath, SOUND_KINDS } from "./soundKinds";

/** From one breath to the next. */
const SHORTEST_BREATH_MS = 2_000;
const LONGEST_BREATH_MS = 7_500;
const SEVERAL_BREATHS_MS = 5_500;
/** Even breaths before a pause in them means anything. */
const EVEN_BREATHS = 4;
const SHORTEST_STOP_MS = 10_000;
const LONGEST_STOP_MS = 90_000;
/** A breath has to be this clear before its absence means that it stopped. */
const CLEAR = 30;
/** First traits of the coarse spectrum, and how many. */
const COLOUR = 32;
const COLOURS = 10;

const SNORE = SOUND_KINDS.indexOf("snore");
const BREATH = SOUND_KINDS.indexOf("breath");

/** Sounds with a shorter pause between them are judged together. */
const NEAR_MS = 1_500;
/** Between breathing and snoring in an even rhythm, what is loud enough to be heard is rather a snore. */
const LOUD_SLEEPERS = 1;

type Heard = {
  startedMs: number;
  endedMs: number;
  shares: Float32Array;
  colour: Float32Array;
  length: number;
  prominence: number;
};

/**
 * Decides what each sound was once the next one is known: a snore comes again with the next breath,
 * sounding the same, and hardly anything else does.
 */
export class Breathing {
  /** What the network by itself took for snoring and for breathing. */
  readonly heard = { snoringMs: 0, breathingMs: 0 };
  /** The same within what was reported as snoring. */
  readonly snores = { snoringMs: 0, breathingMs: 0, coveredMs: 0 };

  private last: Heard | null = null;
  private earlier: Heard | null = null;
  /** How much the last sound resembled the one a breath before it. */
  private likeBefore = 0;
  /** How much this sleeper's breath sounds like snoring lately; the same person rarely changes from one to the next. */
  private hoarse: number | null = null;
  /** Snores in a row. */
  private snored = 0;
  private breaths = 0;
  private breathEndedMs = 0;
  private loudness = 0;
  private stop: { fromMs: number; toMs: number } | null = null;

  constructor(private readonly tell: (event: DetectedEvent) => void) {}

  hear(sound: Sound, startedMs: number, endedMs: number, shares: Float32Array): void {
    const heard: Heard = {
      startedMs,
      endedMs,
      shares,
      colour: sound.traits.slice(COLOUR, COLOUR + COLOURS),
      length: sound.traits[0]!,
      prominence: sound.prominence,
    };
    const likeLast = this.last ? likenessOf(this.last, heard) : 0;
    // Between two snores the air may be heard going out.
    const likeEarlier = this.earlier ? likenessOf(this.earlier, heard) : 0;
    this.decide(likeLast, heard);
    this.last = heard;
    this.likeBefore = Math.max(likeLast, likeEarlier);
  }

  pass(nowMs: number): void {
    if (this.last && nowMs - this.last.startedMs > LONGEST_BREATH_MS) this.decide(0);
  }

  /** What comes later has nothing to do with what was before. */
  interrupt(): void {
    this.decide(0);
    this.earlier = null;
    this.hoarse = null;
    this.snored = 0;
    this.loseRhythm();
  }

  private decide(likeNext: number, next?: Heard): void {
    const { last, earlier: before } = this;
    if (!last) return;
    this.last = null;
    this.earlier = last;
    const { shares, startedMs, endedMs } = last;
    // What lasts longer than a breath holds several.
    const several = endedMs - startedMs > SEVERAL_BREATHS_MS && shares[SNORE]! > 0.5;
    const rhythm = several ? 3 : this.likeBefore + likeNext;
    const scores = Array.from(shares, (share) => Math.log(share + 0.02));
    // Sounds close together mostly have one source.
    for (const near of [before, next]) {
      if (near && apartMs(near, last) < NEAR_MS) scores.forEach((_, kind) => (scores[kind]! += lean(near, kind)));
    }
    // Two knocks can be a breath apart by chance; in a row of snores even an odd one is a snore.
    if (rhythm > 1 && (this.snored > 1 || isBreath(shares))) {
      const now = scores[SNORE]! - scores[BREATH]!;
      this.hoarse = this.hoarse === null ? now : this.hoarse + (now - this.hoarse) * 0.3;
      const sleeper = Math.log(shares[SNORE]! + shares[BREATH]! + 0.02) + Math.min(rhythm, 3);
      const snores = this.hoarse + LOUD_SLEEPERS > 0;
      scores[SNORE] = snores ? sleeper : -Infinity;
      scores[BREATH] = snores ? -Infinity : sleeper;
    } else if (shares[SNORE]! > 0.5) {
      this.hoarse = null;
      // Whatever sounds like one snore and never comes again can't be told.
      return;
    } else {
      this.hoarse = null;
      scores[SNORE] = -Infinity;
    }
    let best = 0;
    for (let kind = 1; kind < scores.length; kind++) if (scores[kind]! > scores[best]!) best = kind;
    this.compare(last, best === SNORE);
    this.snored = best === SNORE ? this.snored + 1 : 0;
    const kind = SOUND_KINDS[best]!;
    if (kind === "talk" || kind === "movement") this.loseRhythm();
    else this.breathe(last, kind === "snore" || kind === "breath");
    if (kind === "breath") return;
    const sum = scores.reduce((total, score) => total + Math.exp(score), 0);
    this.say(kind, startedMs, endedMs, Math.exp(scores[best]!) / sum);
  }

  private compare({ shares, startedMs, endedMs }: Heard, snored: boolean): void {
    const snoring = shares[SNORE]! >= shares[BREATH]!;
    const ms = endedMs - startedMs;
    if (Math.max(shares[SNORE]!, shares[BREATH]!) > 0.3) this.heard[snoring ? "snoringMs" : "breathingMs"] += ms;
    if (!snored) return;
    this.snores.coveredMs += ms;
    this.snores[snoring ? "snoringMs" : "breathingMs"] += ms;
  }

  /** Follows the breath, and reports when it stopped, came back with a gasp and went on. */
  private breathe({ startedMs, endedMs, prominence }: Heard, breath: boolean): void {
    const stoppedMs = startedMs - this.breathEndedMs;
    if (stoppedMs >= SHORTEST_STOP_MS) {
      const gasp = this.loudness > CLEAR && prominence > this.loudness * 1.5;
      const stopped = gasp && this.breaths >= EVEN_BREATHS && stoppedMs <= LONGEST_STOP_MS;
      this.stop = stopped ? { fromMs: this.breathEndedMs, toMs: startedMs } : null;
      this.breaths = 0;
    } else if (!breath) return this.loseRhythm();
    else if (this.stop) {
      this.say("breath_irregular", this.stop.fromMs, this.stop.toMs, 0.8);
      this.stop = null;
    }
    this.breaths += 1;
    this.breathEndedMs = endedMs;
    this.loudness = this.breaths === 1 ? prominence : this.loudness + (prominence - this.loudness) * 0.2;
  }

  /** No pause that begins or ends here means anything. */
  loseRhythm(): void {
    this.breaths = 0;
    this.stop = null;
  }

  private say(kind: SleepEventKind, startedMs: number, endedMs: number, confidence: number): void {
    this.tell({ kind, startedMs, durationMs: endedMs - startedMs, confidence: Math.round(confidence * 100) / 100 });
  }
}

const apartMs = (one: Heard, other: Heard) =>
  Math.max(one.startedMs, other.startedMs) - Math.min(one.endedMs, other.endedMs);

const lean = ({ shares }: Heard, kind: number) => Math.log(shares[kind]! + 0.1) / 2;

/** Above 0 when the second sound comes one breath after the first and sounds like it; 0 out of rhythm. */
function likenessOf(first: Heard, second: Heard): number {
  const breathMs = second.startedMs - first.startedMs;
  if (breathMs < SHORTEST_BREATH_MS || breathMs > LONGEST_BREATH_MS) return 0;
  let apart = 0;
  for (let i = 0; i < COLOURS; i++) apart += Math.abs(first.colour[i]! - second.colour[i]!) / COLOURS;
  apart += 0.3 * Math.abs(first.length - second.length);
  return Math.max(-1.5, Math.min(4, (0.65 - apart) * 8));
}
