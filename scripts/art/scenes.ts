/*
 * Lays out the wider scenes in which the companions sleep or spend the day, as SVG strings whose
 * units are the pixels of the final picture. The order of each list decides what covers what:
 * bedding is laid over heads, and paws over bedding. The home scenes share one frame of sky and
 * ground, and the time of day picks the figures that go in front of it.
 */
import { head, paws, sitting, wave, type Companion, type Pose } from "./companions";
import { group, part, tinted } from "./draw";

/**
 * The quilt comes after both heads and before the paws and feet, so these show on top of it.
 * Coordinates are meant for a frame of 1000 by 507.
 */
export function duoSleeping(): string {
  return [
    part("bolster", { at: [500, 226], size: [1.16, 1.22] }),
    head("rudu", { face: "asleep" }, { at: [330, 200], turn: 7, size: 1.04 }),
    head("radad", { face: "asleep", folded: [true, true], ears: [-10, 10] }, { at: [654, 200], turn: -12, size: 1.08 }),
    part("quilt", { at: [500, 446], size: [0.99, 0.78] }),
    paws("rudu", { at: [262, 318], turn: -8 }),
    paws("radad", { at: [742, 318], turn: 8 }),
    part("radad-foot", { at: [560, 466], turn: -10 }),
    part("radad-foot", { at: [652, 466], turn: 12 }),
  ].join("");
}

/** Friends side by side, each with their companion under the same quilt. */
export function dormFriends(): string {
  const asleep = { face: "asleep", folded: [true, true] } as const;
  const rudu = (x: number, turn: number) => head("rudu", { face: "asleep" }, { at: [x, 372], turn, size: 0.68 });
  const radad = (x: number, turn: number) => head("radad", asleep, { at: [x, 372], turn, size: 0.72 });
  // Each cover is centred between a companion and a friend: 668 lies midway between 560 and 775.
  // The one at 1990 belongs to the pair cut off by the right edge at 1900.
  const cover = (colour: string, x: number) => tinted(colour, part("cover", { at: [x, 530], size: [0.94, 1] }));
  const pillow = (x: number) => part("pillow", { at: [x, 350], size: [1.25, 1.2] });
  return [
    part("dorm-room"),
    ...[110, 330, 555, 775, 1000, 1215, 1440, 1660, 1850].map(pillow),
    radad(110, -5),
    part("friend-buns", { at: [325, 362], turn: 6 }),
    rudu(560, -6),
    part("friend-bob", { at: [775, 362], turn: 8 }),
    radad(1000, -8),
    part("friend-curls", { at: [1212, 366], turn: -7 }),
    rudu(1445, 6),
    part("friend-fringe", { at: [1662, 362], turn: -8 }),
    radad(1870, 6),
    cover("#F0A3BC", 215),
    cover("#F3C46A", 1555),
    cover("#F0A3BC", 1990),
    cover("#8468C0", 668),
    cover("#6FC7B5", 1106),
  ].join("");
}

export type TimeOfDay = "morning" | "afternoon" | "evening";

/** A companion sitting on the ground, with the shade that falls to the right of it. */
function outside(who: Companion, x: number, pose: Pose): string {
  // The shade is drawn first, to lie under the companion, and inside the group, so it moves and
  // shrinks with the figure.
  const shade = part("shade", { at: [22, 4], size: who === "rudu" ? 1.1 : 1 });
  return group({ at: [x, 606], size: 0.98 }, shade, sitting(who, pose));
}

/**
 * Functions rather than finished lists, so only the requested time is composed. The `Record` type
 * makes the compiler demand an entry for each `TimeOfDay`.
 */
const PAIRS: Record<TimeOfDay, () => string[]> = {
  // Null arms make room for others: one companion's paws are drawn over the mug on its lap, and
  // the other raises both arms.
  morning: () => [
    outside("rudu", 410, {
      face: "ready",
      head: -4,
      arms: [null, null],
      lap: part("mug", { at: [0, -26], size: 1.6 }),
      before: paws("rudu", { at: [-62, -66], turn: 50 }, { at: [62, -66], turn: -50 }),
    }),
    outside("radad", 782, {
      face: "proud",
      head: 4,
      ears: [-26, 24],
      arms: [null, null],
      before: wave("radad", -1) + wave("radad", 1),
    }),
  ],
  // The tree comes before the reader, who thus sits in front of it.
  afternoon: () => [
    part("tree", { at: [296, 560], size: 1.25 }),
    outside("rudu", 430, {
      face: "reading",
      glasses: true,
      head: 4,
      arms: [null, null],
      lap: part("book", { at: [0, -34], size: 0.95 }),
      before: paws("rudu", { at: [-98, -62], turn: 40 }, { at: [98, -62], turn: -40 }),
    }),
    part("kite", { at: [1052, 140], turn: 14 }),
    outside("radad", 780, { face: "ready", head: 6, arms: [10, null], before: wave("radad", 1) }),
  ],
  // Without `arms`, `sitting` uses the resting angles, such as 8 and -8 degrees for Rudu.
  evening: () => [
    outside("rudu", 452, { face: "ready", head: 4 }),
    outside("radad", 775, { face: "asleep", head: -16, folded: [true, true], ears: [-6, 12] }),
    part("lantern", { at: [962, 616], size: 1.1 }),
  ],
};

export function homeScene(time: TimeOfDay): string {
  return [part(`sky-${time}`), part(`ground-${time}`), ...PAIRS[time]()].join("");
}
