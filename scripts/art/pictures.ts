/*
 * Lists the pictures to be made, keyed by their path under assets, each with its size and a
 * function that renders it. Drawings are composed as soon as the module loads, but rendering waits
 * until `render` is called, so the picture test can import the table for names and sizes alone. A
 * picture goes through `figure` when its drawing has to be measured and fitted, and through
 * `scene` when its coordinates are already pixels.
 */
import { SHARE_ADDRESS } from "../../lib/share/shareSite";
import { lying, paws, reach, sitting, wave } from "./companions";
import { COLLECTIBLE_SCENES, candyMachine, trophyBetweenBeds } from "./collectibles";
import { part, renderFitted, renderScene } from "./draw";
import { qrCode } from "./qrCode";
import { aurora, COVER, dusk, moonClouds, shootingStar, starryClouds } from "./recipeCovers";
import { dormFriends, duoSleeping, homeScene } from "./scenes";

/**
 * The size is that of the finished PNG in pixels. The test compares it with the file on disk, so
 * after a change here the file has to be rendered again.
 */
export type Picture = { width: number; height: number; render: () => Buffer };

/**
 * The drawing needs no particular origin, since `renderFitted` looks for visible pixels up to 1600
 * units each way from zero. If they span 1000 by 500 in a 720 by 720 picture, the width decides:
 * 698.4 / 1000 gives a scale of 0.6984, and the figure stands 10.8 pixels above the lower edge.
 */
function figure(width: number, height: number, drawing: string): Picture {
  return { width, height, render: () => renderFitted(drawing, width, height) };
}

/**
 * Nothing is scaled, and whatever reaches past the frame is cut off, so the size must match the
 * one the drawing was laid out for, such as 720 by 720 for the collectibles.
 */
function scene(width: number, height: number, drawing: string): Picture {
  return { width, height, render: () => renderScene(drawing, width, height) };
}

/**
 * Used both for the frame and for the side given to `qrCode`, so that the white square fills the
 * picture exactly. A code of 25 modules would span 29 with its margins, or 12 whole pixels for
 * each module.
 */
const QR_SIDE = 348;

/** Every picture, by its file in assets. */
export const PICTURES: Record<string, Picture> = {
  "cast/rudu-sticker.png": figure(
    528,
    528,
    sitting("rudu", {
      face: "ready",
      head: -3,
      headSize: 1.22,
      tail: 0.8,
      arms: [null, -8],
      before: wave("rudu", -1, 66),
    }),
  ),
  "cast/radad-sticker.png": figure(
    528,
    528,
    sitting("radad", {
      face: "ready",
      head: 4,
      headSize: 1.5,
      ears: [-52, 48],
      earSize: 0.66,
      arms: [10, null],
      before: wave("radad", 1, 68),
    }),
  ),
  "home/rudu-sleeping.png": figure(868, 770, lying("rudu")),
  "home/radad-sleeping.png": figure(927, 819, lying("radad")),
  "challenge/rudu-ready.png": figure(
    1005,
    849,
    sitting("rudu", {
      face: "ready",
      head: 3,
      arms: [null, null],
      tail: 0,
      lap: part("pillow", { at: [196, -72], turn: -14, size: 0.95 }) + reach("rudu", 1, -42),
      before: wave("rudu", -1),
    }),
  ),
  "challenge/radad-ready.png": figure(
    906,
    851,
    sitting("radad", {
      face: "ready",
      head: -3,
      ears: [-40, 38],
      earSize: 0.82,
      arms: [null, null],
      lap:
        part("star-cushion", { at: [0, -70], turn: -4, size: 0.85 }) + reach("radad", -1, 14) + reach("radad", 1, 14),
    }),
  ),
  "announcements/rudu-report.png": figure(
    876,
    842,
    sitting("rudu", {
      face: "reading",
      glasses: true,
      head: 4,
      arms: [null, null],
      lap: part("report", { at: [0, -62], turn: -3, size: 0.95 }),
      before: paws("rudu", { at: [-108, -62], turn: 40 }, { at: [108, -72], turn: -40 }),
    }),
  ),
  "announcements/radad-report.png": figure(
    872,
    848,
    sitting("radad", {
      face: "reading",
      head: -5,
      folded: [false, true],
      arms: [null, null],
      lap: part("report", { at: [0, -66], turn: 3, size: 0.9 }),
      before: paws("radad", { at: [-100, -70], turn: 30 }, { at: [101, -62], turn: -30 }),
    }),
  ),
  "leaderboard/rudu-trophy.png": figure(
    816,
    726,
    sitting("rudu", {
      face: "proud",
      head: -6,
      tail: 0,
      arms: [null, -8],
      behind: part("trophy", { at: [-228, 14], turn: -3, size: 0.9 }),
      lap: reach("rudu", -1, -62),
    }),
  ),
  "recipe-covers/starry-clouds.png": scene(COVER.width, COVER.height, starryClouds()),
  "recipe-covers/moon-clouds.png": scene(COVER.width, COVER.height, moonClouds()),
  "recipe-covers/aurora.png": scene(COVER.width, COVER.height, aurora()),
  "recipe-covers/dusk.png": scene(COVER.width, COVER.height, dusk()),
  "recipe-covers/shooting-star.png": scene(COVER.width, COVER.height, shootingStar()),
  "share/site-qr.png": scene(QR_SIDE, QR_SIDE, qrCode(SHARE_ADDRESS, QR_SIDE)),
  ...Object.fromEntries(
    Object.entries(COLLECTIBLE_SCENES).map(([name, drawing]) => [`scenes/${name}.png`, scene(720, 720, drawing)]),
  ),
  "scenes/cotton-candy-machine.png": figure(720, 720, candyMachine()),
  "battle/vs-trophy-beds.png": figure(600, 540, trophyBetweenBeds()),
  "cast/duo-sleeping.png": scene(1000, 507, duoSleeping()),
  "cast/dorm-friends.png": scene(1900, 600, dormFriends()),
  "home/scene-morning.png": scene(1200, 686, homeScene("morning")),
  "home/scene-afternoon.png": scene(1200, 686, homeScene("afternoon")),
  "home/scene-evening.png": scene(1200, 686, homeScene("evening")),
};
