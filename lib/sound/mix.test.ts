/*
 * Pins down how anything stored or received is narrowed to one sound, one volume and one length,
 * and what is then derived from it: loudness over time, the engine's plan, the presets and the
 * text. `mix` builds raw input without a check, so that nonsense reaches `clampMix` as it is.
 * `short` turns the result into one text to compare, because the key alone leaves out whether the
 * mix fades.
 */
import { translate } from "@/i18n/translate";
import { MINUTE } from "@/lib/time/durations";

import {
  clampMix,
  DEFAULT_MIX,
  describeMix,
  editMix,
  mixForGoal,
  mixKey,
  mixLayer,
  SOUND_IDS,
  soundscapePlan,
  totalMinutes,
  volumesAt,
} from "./mix";

/** A mix of one phase for each list of layers; a layer is a sound and a volume. */
const mix = (minutes: unknown, ...phases: [unknown, unknown?][][]) => ({
  phases: phases.map((layers) => ({ layers: layers.map(([id, volume]) => ({ id, volume })), minutes })),
});

/** As text: the key, and a star when it doesn't fade out. */
const short = (value: unknown) => mixKey(value) + (clampMix(value).fadeOut ? "" : "*");

// Where a result is not plain: 25 and 25 minutes add up to 50 although the first phase is empty,
// and steps of five round halves up, so 7.5 minutes become 10 and a volume of 62.5 becomes 65.
test.each<[string, unknown, string]>([
  ["nothing", undefined, "30:rain70"],
  ["a text", "rain", "30:rain70"],
  ["phases of nonsense", { phases: [null, 3, { layers: "rain" }, { layers: [null] }] }, "30:rain70"],
  ["an unknown sound, which keeps the flag", { ...mix(20, [["whale", 40]]), fadeOut: false }, "30:rain70*"],
  ["an inherited name", mix(20, [["toString", 40]]), "30:rain70"],
  ["a flag that is no flag", { ...mix(20, [["fan", 40]]), fadeOut: 0 }, "20:fan40"],
  [
    "equally loud sounds",
    mix(20, [
      ["rain", 40],
      ["ocean", 40],
    ]),
    "20:rain40",
  ],
  [
    "a louder second sound",
    mix(20, [
      ["rain", 40],
      ["ocean", 45],
    ]),
    "20:ocean45",
  ],
  [
    "a sound named twice",
    mix(20, [
      ["rain", 40],
      ["rain", 90],
    ]),
    "20:rain40",
  ],
  ["an empty first phase, which still takes its time", mix(25, [], [["ocean", 50]]), "50:ocean50"],
  ["a later phase that is louder", mix(10, [["fan", 10]], [["ocean", 90]]), "20:fan10"],
  ["more than an hour", mix(30, [["fan", 10]], [], []), "60:fan10"],
  ["no length and no volume", mix(undefined, [["fan"]]), "5:fan5"],
  ["halves between two steps", mix(7.5, [["fan", 62.5]]), "10:fan65"],
  ["numbers out of bounds", mix(-20, [["fan", 150]]), "5:fan100"],
  ["numbers that are none", mix(Infinity, [["fan", NaN]]), "5:fan5"],
])("a mix is made of %s", (_, value, expected) => {
  expect(short(value)).toBe(expected);
  // Other functions clamp a mix that may have been clamped before, so a second pass must change
  // nothing.
  expect(clampMix(clampMix(value))).toEqual(clampMix(value));
});

test("an edit changes what it names, within the bounds", () => {
  const old = { ...mix(20, [["fan", 40]]), fadeOut: false };
  expect(short(editMix(old, { id: "ocean", volume: null }))).toBe("20:ocean40*");
  // Zero is a given volume, unlike null, and is raised to the lowest step of 5.
  expect(short(editMix(old, { volume: 0, minutes: 90, fadeOut: true }))).toBe("60:fan5");
  // An unknown sound brings back the default volume and length too; just the flag survives.
  expect(short(editMix(old, { id: "whale" }))).toBe("30:rain70*");
});

test("a sound fades out over its last five minutes", () => {
  const rainAt = (minutes: number, value = DEFAULT_MIX) => volumesAt(value, minutes * MINUTE)?.rain ?? null;
  // At 27.5 minutes half of the fade is left, so 0.7 becomes 0.35; the end itself counts as after
  // the mix.
  expect([-0.1, 0, 25, 27.5, 30].map((at) => rainAt(at))).toEqual([null, 0.7, 0.7, 0.35, null]);
  expect(rainAt(29, { ...DEFAULT_MIX, fadeOut: false })).toBe(0.7);
  // Five minutes are all fade, so midway it is half as loud.
  expect(rainAt(2.5, editMix(DEFAULT_MIX, { minutes: 5 }))).toBe(0.35);
  expect(Object.keys(volumesAt(DEFAULT_MIX, 0) ?? {})).toEqual([...SOUND_IDS]);
  expect(volumesAt(DEFAULT_MIX, 0)?.ocean).toBe(0);
});

test("the sleep engine gets the mix with its files and its place in time", () => {
  expect(soundscapePlan(DEFAULT_MIX, { rain: "file://rain" }, 720_000.4, "tag")).toEqual({
    phases: [{ layers: [{ uri: "file://rain", volume: 0.7 }], minutes: 30 }],
    fadeOut: true,
    offsetMs: 720_000,
    tag: "tag",
  });
  const early = soundscapePlan(DEFAULT_MIX, { rain: "file://rain" }, -20);
  expect(early.offsetMs).toBe(0);
  expect(early).not.toHaveProperty("tag");
  expect(() => soundscapePlan(DEFAULT_MIX, { ocean: "file://ocean" }, 0)).toThrow("SOUNDSCAPE_MISSING_LOOP");
});

test("a goal has its sound, which snoring and tiredness change", () => {
  expect(short(mixForGoal("fall_asleep"))).toBe("45:drizzle60");
  // Brown takes over at the preset's 60 for 60 minutes, less 5 for the tired; below, the preset's
  // 45 is raised to 55.
  expect(short(mixForGoal("fall_asleep", { snore: true, tired: true }))).toBe("55:brown60*");
  expect(short(mixForGoal("weekend", { snore: true }))).toBe("60:brown55*");
  expect(totalMinutes(mixForGoal("stress", { tired: true }))).toBe(25);
});

test("a mix is described by its sound and volume", () => {
  expect(describeMix(undefined, translate)).toBe("Rain 70%");
  // Nobody can change the default by changing a mix made of it.
  mixLayer(undefined).volume = 5;
  expect(mixKey(DEFAULT_MIX)).toBe("30:rain70");
});
