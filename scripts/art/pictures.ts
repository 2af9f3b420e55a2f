import { lying, sitting } from "./companions";
import { part, renderFitted, renderScene } from "./draw";
import { dormFriends, duoSleeping, homeScene } from "./scenes";

export type Picture = { width: number; height: number; render: () => Buffer };

function figure(width: number, height: number, drawing: string): Picture {
  return { width, height, render: () => renderFitted(drawing, width, height) };
}

function scene(width: number, height: number, drawing: string): Picture {
  return { width, height, render: () => renderScene(drawing, width, height) };
}

/** Every picture of the companions, by its file in assets. */
export const PICTURES: Record<string, Picture> = {
  "cast/rudu-sticker.png": figure(528, 528, sitting("rudu", { face: "ready", head: -3, arms: [12, -140] })),
  "cast/radad-sticker.png": figure(528, 528, sitting("radad", { face: "ready", head: 3, arms: [150, -14] })),
  "home/rudu-sleeping.png": figure(868, 770, lying("rudu")),
  "home/radad-sleeping.png": figure(927, 819, lying("radad", { folded: [true, true] })),
  "challenge/rudu-ready.png": figure(
    1005,
    849,
    sitting("rudu", { face: "ready", head: 4, arms: [40, -150], behind: part("cape", { at: [0, -150] }) }),
  ),
  "challenge/radad-ready.png": figure(
    906,
    851,
    sitting("radad", { face: "proud", arms: [160, -160], ears: [-34, 34], before: part("big-star", { at: [0, -470] }) }),
  ),
  "announcements/rudu-report.png": figure(
    876,
    842,
    sitting("rudu", {
      face: "reading",
      glasses: true,
      head: 5,
      arms: [-50, 50],
      held: part("report", { at: [0, -70], turn: -3 }),
    }),
  ),
  "announcements/radad-report.png": figure(
    872,
    848,
    sitting("radad", {
      face: "reading",
      head: -5,
      arms: [-45, 45],
      folded: [false, true],
      held: part("report", { at: [0, -80], turn: 4, size: 0.9 }),
    }),
  ),
  "leaderboard/rudu-trophy.png": figure(
    816,
    726,
    sitting("rudu", { face: "proud", head: -5, arms: [-60, 60], held: part("trophy", { at: [0, -20] }) }),
  ),
  "cast/duo-sleeping.png": scene(1000, 507, duoSleeping()),
  "cast/dorm-friends.png": scene(1900, 600, dormFriends()),
  "home/scene-morning.png": scene(1200, 686, homeScene("morning")),
  "home/scene-afternoon.png": scene(1200, 686, homeScene("afternoon")),
  "home/scene-evening.png": scene(1200, 686, homeScene("evening")),
};
