import { HOUR, MINUTE, SECOND } from "@/lib/time/durations";

import { createNightEar } from "./nightEar";
import { SAMPLE_RATE } from "./types";

const SECOND_OF_SOUND = new Float32Array(SAMPLE_RATE);
const OPTIONS = { startedAt: 0, highlights: false, v2: false, background: false };

/** Buffers of a second each; `clock` says when they come. */
function minutesHeard(buffers: number, clock: (second: number) => number) {
  const ear = createNightEar(OPTIONS, () => undefined);
  for (let second = 1; second <= buffers; second += 1) ear.hear(SECOND_OF_SOUND, clock(second));
  const { durationMs, analyzedMs } = ear.finish(clock(buffers));
  return { lasted: Math.round(durationMs / MINUTE), listened: Math.round(analyzedMs / MINUTE) };
}

test.each<[string, number, (second: number) => number]>([
  ["comes three times too fast", 30 * 60, (second) => (second * SECOND) / 3],
  ["comes in bursts", 10 * 60, (second) => Math.ceil(second / 8) * 8 * SECOND],
  ["goes on while somebody sets the clock back", 10 * 60, (second) => second * SECOND - (second > 300 ? HOUR : 0)],
])("ten minutes stay ten minutes when the sound %s", (_, buffers, clock) => {
  expect(minutesHeard(buffers, clock)).toEqual({ lasted: 10, listened: 10 });
});
