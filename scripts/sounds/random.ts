export interface Random {
  /** Uniform from 0 to 1. */
  next(): number;
  between(low: number, high: number): number;
  /** Between two frequencies, every octave as likely as the next. */
  pitch(low: number, high: number): number;
  /** Bell curve around 0 with deviation 1, cut at 3 so that no single event stands out. */
  normal(): number;
  pick<T>(items: readonly [T, ...T[]]): T;
}

/** The same seed gives the same sound on every machine (mulberry32). */
export function seeded(seed: number): Random {
  let state = seed >>> 0;
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const between = (low: number, high: number) => low + (high - low) * next();
  return {
    next,
    between,
    pitch: (low, high) => low * (high / low) ** next(),
    normal: () => {
      const value = Math.sqrt(-2 * Math.log(1 - next())) * Math.cos(2 * Math.PI * next());
      return Math.max(-3, Math.min(3, value));
    },
    pick: (items) => items[Math.floor(next() * items.length)] ?? items[0],
  };
}
