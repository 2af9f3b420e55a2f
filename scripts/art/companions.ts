import { group, part, type Place } from "./draw";

export type Companion = "rudu" | "radad";
export type Face = "ready" | "asleep" | "proud" | "reading";

/** Where the parts of a sitting companion hang: on the body with its foot at 0, and the ears on the head's middle. */
const JOINTS = {
  rudu: { head: [0, -248], ear: [104, -84], shoulder: [84, -128], foot: [56, -12], tail: [104, -34] },
  radad: { head: [0, -268], ear: [52, -84], shoulder: [56, -150], foot: [42, -10], tail: [58, -34] },
} as const;

export type Pose = {
  face: Face;
  /** Turns in degrees, left and right as we see them. */
  head?: number;
  ears?: [number, number];
  folded?: [boolean, boolean];
  arms?: [number, number];
  /** Drawn behind the body, between body and arms, and in front of everything. */
  behind?: string;
  held?: string;
  before?: string;
  glasses?: boolean;
};

export function headOf(who: Companion, pose: Pose, place: Place = {}): string {
  const [x, y] = JOINTS[who].ear;
  const [left, right] = pose.ears ?? (who === "radad" ? [-16, 16] : [-12, 12]);
  const [leftFolded, rightFolded] = pose.folded ?? [false, false];
  const ear = (folded: boolean) => `${who}-ear${folded ? "-folded" : ""}`;
  return group(
    place,
    part(ear(leftFolded), { at: [-x, y], turn: left, size: [-1, 1] }),
    part(ear(rightFolded), { at: [x, y], turn: right }),
    part(`${who}-head`),
    part(`${who}-face-${pose.face}`),
    pose.glasses ? part("glasses", { size: who === "rudu" ? 1.1 : 1 }) : "",
    who === "radad" ? part("radad-star", { at: [80, -78], turn: 14, size: 1.15 }) : "",
  );
}

export function sitting(who: Companion, pose: Pose): string {
  const { head, shoulder, foot, tail } = JOINTS[who];
  const [left, right] = pose.arms ?? [14, -14];
  return [
    pose.behind ?? "",
    part(`${who}-tail`, { at: [...tail] }),
    part(`${who}-body`),
    part(`${who}-foot`, { at: [-foot[0], foot[1]], turn: -8 }),
    part(`${who}-foot`, { at: [...foot], turn: 8 }),
    headOf(who, pose, { at: [...head], turn: pose.head }),
    pose.held ?? "",
    part(`${who}-arm`, { at: [-shoulder[0], shoulder[1]], turn: left }),
    part(`${who}-arm`, { at: [...shoulder], turn: right }),
    pose.before ?? "",
  ].join("");
}

/** Asleep on the belly, the head on a cushion. */
export function lying(who: Companion, pose: Omit<Pose, "face"> = {}): string {
  return [
    part("cushion", { at: [0, 0] }),
    part(`${who}-tail`, { at: [190, -60], size: 1.2 }),
    part(`${who}-loaf`, { at: [60, -14], size: 1.05 }),
    headOf(who, { ...pose, face: "asleep" }, { at: [-60, -118], turn: pose.head ?? -6 }),
    part(`${who}-arm`, { at: [-120, -30], turn: 80, size: 0.9 }),
    part(`${who}-arm`, { at: [20, -30], turn: -80, size: 0.9 }),
  ].join("");
}
