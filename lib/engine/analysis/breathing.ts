import type { SleepEventKind } from "@/lib/night/types";

import type { DetectedEvent } from "../types";
import { COLOURS } from "./sound";
import { isBreath, likeliest, type Shares, sharesOf, SOUND_KINDS, type SoundKind } from "./soundKinds";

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
/** The share from which a sound is a snore by itself. */
const SURE = 0.7;

/** Sounds with a shorter pause between them are judged together. */
const NEAR_MS = 1_500;
/** Between breathing and snoring in an even rhythm, what is loud enough to be heard is rather a snore. */
const LOUD_SLEEPERS = 1;

export type Heard = {
  startedMs: number;
  endedMs: number;
  shares: Shares;
  colour: Float32Array;
  prominence: number;
};
/** With the longest time in which nothing at all was heard since the sound before. */
type Kept = Heard & { stillMs: number };
type Neighbours = [before: Heard | null, next: Heard | undefined];

/**
 * Decides what each sound was once the next one is known: a snore comes again with the next breath,
 * sounding the same, and hardly anything else does.
 */
export class Breathing {
  /** What the network by itself took for snoring and for breathing. */
  readonly heard = { snoringMs: 0, breathingMs: 0 };
  /** The same within what was reported as snoring. */
  readonly snores = { snoringMs: 0, breathingMs: 0, coveredMs: 0 };

  private last: Kept | null = null;
  private earlier: Heard | null = null;
  /** The last sound that was surely a snore. */
  private snore: Heard | null = null;
  /** How much the last sound resembled the one a breath before it. */
  private likeBefore = 0;
  /** How much this sleeper's breath sounds like snoring lately; the same person rarely changes from one to the next. */
  private hoarse: number | null = null;
  /** Snores in a row. */
  private snored = 0;
  private breaths = 0;
  private breathEndedMs = 0;
  private loudness = 0;
  private stillSinceMs = 0;
  private stillMs = 0;
  private stop: { fromMs: number; toMs: number } | null = null;

  constructor(private readonly tell: (event: DetectedEvent) => void) {}

  hear(heard: Heard): void {
    if (this.snore && isBetweenSnores(heard, this.snore)) return this.hearFaint(heard.startedMs, heard.endedMs);
    if (heard.shares.snore > SURE) this.snore = heard;
    const likeLast = this.last ? likenessOf(this.last, heard) : 0;
    // Between two snores the air may be heard going out.
    const likeEarlier = this.earlier ? likenessOf(this.earlier, heard) : 0;
    this.decide(likeLast, heard);
    this.hearFaint(heard.startedMs, heard.endedMs);
    this.last = { ...heard, stillMs: this.stillMs };
    this.stillMs = 0;
    this.likeBefore = Math.max(likeLast, likeEarlier);
  }

  /** Too faint to name, it may still be the breath that seems to have stopped. */
  hearFaint(startedMs: number, endedMs: number): void {
    this.stillMs = Math.max(this.stillMs, startedMs - this.stillSinceMs);
    this.stillSinceMs = endedMs;
  }

  pass(nowMs: number): void {
    if (this.last && nowMs - this.last.startedMs > LONGEST_BREATH_MS) this.decide(0);
  }

  /** What comes later has nothing to do with what was before. */
  interrupt(): void {
    this.decide(0);
    this.earlier = null;
    this.snore = null;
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
    const several = endedMs - startedMs > SEVERAL_BREATHS_MS && shares.snore > 0.5;
    const amid = isAmidSnores(last, [before, next]);
    const rhythm = several || amid ? 3 : this.likeBefore + likeNext;
    const scores = scoresAmong(last, [before, next]);
    // Two knocks can be a breath apart by chance; in a row of snores even an odd one is a snore.
    if (rhythm > 1 && (amid || this.snored > 1 || isBreath(shares))) {
      const now = scores.snore - scores.breath;
      this.hoarse = this.hoarse === null ? now : this.hoarse + (now - this.hoarse) * 0.3;
      const sleeper = Math.log(shares.snore + shares.breath + 0.02) + Math.min(rhythm, 3);
      const snores = this.hoarse + LOUD_SLEEPERS > 0;
      scores.snore = snores ? sleeper : -Infinity;
      scores.breath = snores ? -Infinity : sleeper;
    } else if (shares.snore > 0.5) {
      this.hoarse = null;
      // Whatever sounds like one snore and never comes again can't be told.
      return;
    } else {
      this.hoarse = null;
      scores.snore = -Infinity;
    }
    const judged = sharesOf((kind) => scores[kind]);
    const kind = likeliest(judged);
    if (kind === "room") return;
    this.compare(last, kind === "snore");
    this.snored = kind === "snore" ? this.snored + 1 : 0;
    if (kind === "talk" || kind === "movement") this.loseRhythm();
    else this.breathe(last, kind === "snore" || kind === "breath");
    if (kind !== "breath") this.say(kind, startedMs, endedMs, judged[kind]);
  }

  private compare({ shares, startedMs, endedMs }: Heard, snored: boolean): void {
    const snoring = shares.snore >= shares.breath;
    const ms = endedMs - startedMs;
    if (Math.max(shares.snore, shares.breath) > 0.3) this.heard[snoring ? "snoringMs" : "breathingMs"] += ms;
    if (!snored) return;
    this.snores.coveredMs += ms;
    this.snores[snoring ? "snoringMs" : "breathingMs"] += ms;
  }

  /** Follows the breath, and reports when it stopped, came back with a gasp and went on. */
  private breathe({ startedMs, endedMs, prominence, stillMs }: Kept, breath: boolean): void {
    const stoppedMs = startedMs - this.breathEndedMs;
    if (stoppedMs >= SHORTEST_STOP_MS) {
      const gasp = this.loudness > CLEAR && prominence > this.loudness * 1.5;
      const even = this.breaths >= EVEN_BREATHS;
      const stopped = gasp && even && stillMs >= SHORTEST_STOP_MS && stoppedMs <= LONGEST_STOP_MS;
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
  private loseRhythm(): void {
    this.breaths = 0;
    this.stop = null;
  }

  private say(kind: SleepEventKind, startedMs: number, endedMs: number, confidence: number): void {
    this.tell({ kind, startedMs, durationMs: endedMs - startedMs, confidence: Math.round(confidence * 100) / 100 });
  }
}

const apartMs = (one: Heard, other: Heard) =>
  Math.max(one.startedMs, other.startedMs) - Math.min(one.endedMs, other.endedMs);

const lengthOf = ({ startedMs, endedMs }: Heard) => endedMs - startedMs;

function areABreathApart(one: Heard, other: Heard): boolean {
  const breathMs = Math.abs(one.startedMs - other.startedMs);
  return breathMs >= SHORTEST_BREATH_MS && breathMs <= LONGEST_BREATH_MS;
}

/**
 * Near the room's own loudness the colour of a snore is mostly chance, and it may even sound like a word.
 * A sure snore needs one more a breath away, a doubtful one needs one on either side.
 */
function isAmidSnores(heard: Heard, neighbours: Neighbours): boolean {
  const snores = neighbours.filter((near) => near && near.shares.snore > SURE && areABreathApart(near, heard)).length;
  return heard.shares.snore > SURE ? snores > 0 : heard.shares.snore > 0.05 && snores > 1;
}

/** Lips smack and air puffs out: what is short and far weaker than the snore just before is the sleeper's own. */
const isBetweenSnores = (heard: Heard, snore: Heard) =>
  heard.startedMs - snore.endedMs < 3_000 && lengthOf(heard) < 800 && heard.prominence < snore.prominence / 4;

/** Sounds close together mostly have one source; the longer a neighbour is, the more it has to say. */
function scoresAmong(heard: Heard, neighbours: Neighbours): Record<SoundKind, number> {
  const scores = { ...heard.shares };
  for (const kind of SOUND_KINDS) scores[kind] = Math.log(heard.shares[kind] + 0.02);
  for (const near of neighbours) {
    if (!near || apartMs(near, heard) >= NEAR_MS) continue;
    const weight = Math.min(2, 0.8 * Math.sqrt(lengthOf(near) / lengthOf(heard)));
    for (const kind of SOUND_KINDS) scores[kind] += weight * Math.log(near.shares[kind] + 0.05);
  }
  return scores;
}

/** Above 0 when the second sound comes one breath after the first and sounds like it; 0 out of rhythm. */
function likenessOf(first: Heard, second: Heard): number {
  if (!areABreathApart(first, second)) return 0;
  let apart = 0;
  for (let i = 0; i < COLOURS; i++) apart += Math.abs(first.colour[i]! - second.colour[i]!) / COLOURS;
  apart += 0.3 * Math.abs(Math.log(lengthOf(first) / lengthOf(second)));
  return Math.max(-1.5, Math.min(4, (0.65 - apart) * 8));
}
