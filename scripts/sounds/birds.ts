/*
 * Builds a ring of birdsong over rustling leaves. Each singer draws songs as lists of notes, and
 * `whistle` adds these one after another to a voice of its own. Distance then dulls and lowers
 * that voice, and a shared echo of the wood is laid under it. All draws come from one `random` in
 * a fixed order, so an added or moved draw changes what follows it.
 */
import { colour, convolve, drift, echoes, type Loop, mix, momentsAround, noise, place, shapeBy, silence } from "./loop";
import type { Random } from "./random";

/** One whistled note that glides from one pitch to the other. */
interface Note {
  from: number;
  to: number;
  length: number;
  /** Silence after the note. */
  rest: number;
  gain: number;
  /**
   * Depth of a quick vibrato as a share of the pitch: 0.03 swings it by 3 percent either way.
   */
  warble?: number;
}

/**
 * Relies on `place` asking for the samples in rising order of time, because the phase is carried
 * from one call to the next.
 */
function whistle(loop: Loop, at: number, { from, to, length, gain, warble = 0 }: Note): void {
  let phase = 0;
  let before = 0;
  place(loop, at, length, (time) => {
    const share = time / length;
    // Eases in and out: the pitch holds still at both ends and moves fastest in the middle.
    const bend = share * share * (3 - 2 * share);
    // Glides by ratio, as the ear hears pitch: halfway from 2000 to 1000 hertz it is at 1414, not
    // 1500.
    const hertz = from * (to / from) ** bend * (1 + warble * Math.sin(2 * Math.PI * 26 * time));
    // The phase adds up step by step because the pitch changes; multiplying the current pitch by
    // the whole time would bend the glide.
    phase += 2 * Math.PI * hertz * (time - before);
    before = time;
    // Zero at the start and falling to zero at the end, so notes don't click. The power of 0.75
    // puts the loudest moment at about 40 percent of the note.
    const breath = Math.sin(Math.PI * share ** 0.75) ** 1.4;
    return gain * breath * (Math.sin(phase) + 0.06 * breath * Math.sin(2 * phase));
  });
}

type Song = (random: Random) => Note[];

/**
 * The count may be a fraction, as drawn counts are: 4.6 gives 5 notes.
 */
const many = (count: number, note: (index: number) => Note) =>
  Array.from({ length: Math.round(count) }, (_, index) => note(index));

/** Slow and round, every phrase new, with a small quick ending. */
const flute: Song = (random) => {
  const home = random.between(1700, 2100);
  const steps = [0.84, 1, 1.12, 1.26, 1.5] as const;
  const phrase = many(random.between(3, 6), () => {
    const from = home * random.pick(steps);
    return {
      from,
      to: from * random.between(0.88, 1.15),
      length: random.between(0.12, 0.34),
      rest: random.between(0.03, 0.1),
      gain: random.between(0.7, 1),
    };
  });
  const ending = many(random.between(2, 5), () => {
    const from = random.between(2800, 3900);
    return { from, to: from * random.between(0.8, 1.2), length: 0.06, rest: 0.025, gain: 0.22 };
  });
  return [...phrase, ...ending];
};

/** Two notes, like a small pump, over and over. */
const pump: Song = (random) => {
  const high = random.between(3500, 3900);
  return many(random.between(3, 6) * 2, (index) => {
    const from = index % 2 ? high * 0.78 : high;
    return { from, to: from * 0.97, length: index % 2 ? 0.14 : 0.09, rest: 0.05, gain: index % 2 ? 0.55 : 0.4 };
  });
};

const trickle: Song = (random) => {
  let from = random.between(3400, 4300);
  return many(random.between(9, 16), () => {
    // Each note starts from the one before, so the tune wanders; the limits keep it between 2400
    // and 4600 hertz.
    from = Math.max(2400, Math.min(4600, from * random.between(0.8, 1.2)));
    return {
      from,
      to: from * random.between(0.85, 1.12),
      length: random.between(0.04, 0.13),
      rest: random.between(0.015, 0.06),
      gain: random.between(0.2, 0.5),
      warble: random.next() < 0.3 ? 0.03 : 0,
    };
  });
};

/** Falls and hurries down to one last flourish. */
const cascade: Song = (random) => {
  const start = random.between(3900, 4300);
  const run = many(10, (index) => {
    const from = start * 0.945 ** index;
    // By the tenth note this is 0.018, so the note lasts 0.067 s instead of 0.085, its rest 0.024
    // s instead of 0.06, and its gain has grown from 0.3 to 0.48.
    const hurry = index * 0.002;
    return { from, to: from * 0.86, length: 0.085 - hurry, rest: 0.06 - 2 * hurry, gain: 0.3 + 10 * hurry };
  });
  return [
    ...run,
    { from: 2100, to: 3300, length: 0.11, rest: 0.01, gain: 0.45 },
    { from: 3000, to: 2300, length: 0.12, rest: 0, gain: 0.4 },
  ];
};

const dove: Song = (random) => {
  const low = random.between(440, 480);
  const lengths = [0.28, 0.62, 0.42, 0.26, 0.3];
  return lengths.map((length, index) => {
    const from = low * (index === 1 ? 1.09 : 1);
    return { from, to: from * 0.97, length, rest: index === 2 ? 0.22 : 0.09, gain: index === 1 ? 0.8 : 0.6 };
  });
};

/** A singer keeps to its tree: `distance` from 0 (the next garden) to 1 (across the valley). */
interface Singer {
  song: Song;
  /**
   * Shortest and longest gap in seconds, from the start of one song to the start of the next.
   */
  pause: readonly [number, number];
  distance: number;
}

const SINGERS: readonly Singer[] = [
  { song: flute, pause: [5, 9], distance: 0.25 },
  { song: flute, pause: [7, 13], distance: 0.9 },
  { song: trickle, pause: [9, 15], distance: 0.55 },
  { song: pump, pause: [12, 19], distance: 0.75 },
  { song: cascade, pause: [13, 20], distance: 0.65 },
  { song: dove, pause: [9, 16], distance: 0.6 },
];

export function birds(random: Random): Loop {
  const seconds = 50;
  const wood = echoes(random, 1.6, [
    [200, -16],
    [500, -2],
    [1500, 0],
    [3000, -5],
    [6000, -20],
    [10000, -44],
  ]);
  const layers = SINGERS.flatMap(({ song, pause, distance }): [Loop, number][] => {
    const voice = silence(seconds);
    // `momentsAround` always begins at 0, so without this shift all singers would start together.
    // Moments past the end wrap around in `place`.
    const start = random.between(0, seconds);
    for (const moment of momentsAround(seconds, () => random.between(...pause))) {
      let at = start + moment;
      for (const note of song(random)) {
        whistle(voice, at, note);
        at += note.length + note.rest;
      }
    }
    const heard = colour(voice, [
      [1500, 0],
      [4000, -7 * distance],
      [10000, -30 * distance],
    ]);
    // The echo fades less with distance than the direct voice: at 0.25 it lies about 10 dB below
    // it, at 0.9 only about 3.
    return [
      [heard, -4 - 16 * distance],
      [convolve(heard, wood), -17 - 5 * distance],
    ];
  });
  const leaves = noise(random, seconds, [
    [60, -14],
    [200, 0],
    [700, -4],
    [2500, -8],
    [5000, -14],
    [8000, -26],
    [10000, -42],
  ]);
  return mix(...layers, [shapeBy(leaves, drift(random, seconds, 0.2, 2)), -34]);
}
