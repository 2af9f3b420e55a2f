import { group, part, type Place } from "./draw";

export type Companion = "rudu" | "radad";
export type Face = "ready" | "asleep" | "proud" | "reading";

type Pair<T> = readonly [left: T, right: T];

export type Pose = {
  face: Face;
  /** Turns in degrees, clockwise; left and right are ours, not theirs. */
  head?: number;
  ears?: Pair<number>;
  /** Radad's ears fold when she is tired. */
  folded?: Pair<boolean>;
  /** A hanging arm's turn, or null where `before` shows what that arm does. */
  arms?: Pair<number | null>;
  glasses?: boolean;
  /** Larger for portraits, whose face has to read at 22 points. */
  headSize?: number;
  earSize?: number;
  tail?: number;
  /** Drawings behind the body, on the lap (under chin and feet), and in front of everything. */
  behind?: string;
  lap?: string;
  before?: string;
};

/** Where the parts hang: ears on the middle of the head, all else on the point the companion sits on. */
const JOINTS = {
  rudu: { head: [0, -236], ear: [114, -80], shoulder: [94, -112], elbow: [100, -98], foot: [70, -10], tail: [96, -8] },
  radad: { head: [0, -238], ear: [54, -82], shoulder: [86, -118], elbow: [90, -100], foot: [60, -8], tail: [92, -26] },
} as const;

const REST = { rudu: { ears: [-24, 24], arm: 8, head: 1 }, radad: { ears: [-17, 17], arm: 10, head: 1.14 } } as const;

/** From the middle of a head to its chin, which stays where it is when the head grows. */
const CHIN = 112;

const SIDES = [-1, 1] as const;

export function head(who: Companion, pose: Pose, place: Place = {}): string {
  const [x, y] = JOINTS[who].ear;
  const ears = SIDES.map((side, i) => {
    const name = pose.folded?.[i] ? `${who}-ear-folded` : `${who}-ear`;
    const size = pose.earSize ?? 1;
    return part(name, { at: [side * x, y], turn: (pose.ears ?? REST[who].ears)[i], size: [side * size, size] });
  });
  return group(
    place,
    ...ears,
    part(`${who}-head`),
    part(`${who}-face-${pose.face}`),
    pose.glasses ? part("glasses") : "",
    who === "radad" ? part("radad-star", { at: [84, -84], turn: 14, size: 1.25 }) : "",
  );
}

export function sitting(who: Companion, pose: Pose): string {
  const joints = JOINTS[who];
  const arms = SIDES.map((side, i) => {
    const turn = pose.arms ? pose.arms[i] : -side * REST[who].arm;
    const [x, y] = joints.shoulder;
    return turn === null ? "" : part(`${who}-arm`, { at: [side * x, y], turn });
  });
  const feet = SIDES.map((side) =>
    part(`${who}-foot`, { at: [side * joints.foot[0], joints.foot[1]], turn: side * 8 }),
  );
  const size = pose.headSize ?? REST[who].head;
  return [
    pose.behind ?? "",
    part(`${who}-tail`, { at: [...joints.tail], size: pose.tail ?? 1 }),
    part(`${who}-body`),
    ...arms,
    pose.lap ?? "",
    ...feet,
    head(who, pose, { at: [joints.head[0], joints.head[1] - (size - 1) * CHIN], turn: pose.head, size }),
    pose.before ?? "",
  ].join("");
}

/** An arm held up with the paw open, on the left (-1) or the right (1). */
export function wave(who: Companion, side: -1 | 1, turn = 62): string {
  const [x, y] = JOINTS[who].elbow;
  return part(`${who}-wave`, { at: [side * x, y], turn: side * turn });
}

/** An arm that reaches from the shoulder around what is held; it belongs on the lap, after that. */
export function reach(who: Companion, side: -1 | 1, turn: number): string {
  const [x, y] = JOINTS[who].shoulder;
  return part(`${who}-arm`, { at: [side * (x + 4), y + 6], turn: side * turn, size: [1, 1.1] });
}

/** Paws that lie on whatever is held. */
export function paws(who: Companion, ...places: Place[]): string {
  return places.map((place) => part(`${who}-paw`, place)).join("");
}

const LYING: Record<Companion, () => string[]> = {
  rudu: () => [
    part("bed-plum"),
    part("rudu-loaf", { at: [44, -36], size: [1.02, 1.25] }),
    head("rudu", { face: "asleep" }, { at: [-34, -150], turn: -6 }),
    part("rudu-tail-around", { at: [36, -34], size: 1.06 }),
  ],
  radad: () => [
    part("bed-rose"),
    part("radad-tail", { at: [176, -70], size: 1.2 }),
    part("radad-loaf", { at: [50, -36], size: [0.95, 1.2] }),
    head("radad", { face: "asleep", folded: [true, true], ears: [-8, 8] }, { at: [-40, -138], turn: -7 }),
    paws("radad", { at: [-92, -34], turn: -6 }, { at: [-8, -38], turn: 6 }),
  ],
};

/** Curled up on their own cushion. */
export function lying(who: Companion): string {
  return LYING[who]().join("");
}
