import { head, sitting } from "./companions";
import { group, part } from "./draw";

export function duoSleeping(): string {
  return [
    part("bolster", { at: [500, 260] }),
    head("rudu", { face: "asleep" }, { at: [330, 235], turn: 6, size: 1.1 }),
    head("radad", { face: "asleep", folded: [true, true] }, { at: [665, 225], turn: -9, size: 1.1 }),
    part("quilt", { at: [500, 440] }),
  ].join("");
}

export function dormFriends(): string {
  return [
    part("dorm-room"),
    head("rudu", { face: "asleep" }, { at: [700, 380], turn: 6, size: 0.7 }),
    head("radad", { face: "asleep", folded: [true, true] }, { at: [1180, 380], turn: -6, size: 0.7 }),
    part("quilt", { at: [950, 600], size: [1.9, 0.8] }),
  ].join("");
}

export type TimeOfDay = "morning" | "afternoon" | "evening";

export function homeScene(time: TimeOfDay): string {
  const asleep = time === "evening";
  return [
    part(`sky-${time}`),
    part("hill", { at: [600, 686] }),
    group({ at: [420, 610], size: 1.05 }, sitting("rudu", { face: asleep ? "asleep" : "ready", head: -3 })),
    group(
      { at: [780, 610], size: 1.05 },
      sitting("radad", { face: "ready", head: 3 }),
    ),
  ].join("");
}
