/*
 * Composes scenes as strings of SVG from named parts, posed companions and scattered ornaments,
 * without rendering anything itself. Strings are joined in paint order, so what comes later in a
 * list covers what came before. The entries of `COLLECTIBLE_SCENES` are built once, when the
 * module loads, while the two exported functions build theirs on each call.
 */
import { type Companion, head, paws, reach, sitting, wave } from "./companions";
import { group, part, tinted } from "./draw";

const GOLD = "#FBC95C";
const ROSE = "#F48FB8";
const VIOLET = "#A585DE";
const WHITE = "#FFFFFF";

type Spot = [x: number, y: number, size: number];

/**
 * The tint sits on the group around all the spots, so a second colour needs a second call.
 */
function strewn(id: string, colour: string, ...spots: Spot[]): string {
  return tinted(colour, spots.map(([x, y, size]) => part(id, { at: [x, y], size })).join(""));
}

/**
 * Both arms are null so that `sitting` leaves out the hanging ones; the waves take their place, in
 * front of the head.
 */
const cheering = (who: Companion) =>
  sitting(who, {
    face: "proud",
    head: -4,
    earSize: 0.85,
    tail: 0,
    arms: [null, null],
    before: wave(who, -1) + wave(who, 1),
  });

/**
 * The order tucks the sleeper in: the bedclothes go over the pillow and head, and the paws come
 * last to lie on top. Heights are negative because the bed's own zero is at 610, so the head at
 * -232 lands at 378.
 */
function inBed(who: Companion, x: number, colour: string): string {
  const folded = who === "radad";
  return group(
    { at: [x, 610] },
    part("bedhead"),
    part("pillow", { at: [0, -226], size: 1.05 }),
    head(
      who,
      { face: "asleep", folded: [folded, folded] },
      { at: [0, -232], turn: who === "rudu" ? 6 : -6, size: 0.74 },
    ),
    tinted(colour, part("bedclothes")),
    paws(who, { at: [-84, -132], size: 0.8 }, { at: [84, -132], size: 0.8 }),
  );
}

/** What a companion does, on 720 by 720; the polaroid's own gradient shows behind each. */
export const COLLECTIBLE_SCENES = {
  "ip-bad-night": [
    part("halo", { at: [360, 380], size: 1.1 }),
    group({ at: [360, 650], size: 1.25 }, cheering("rudu")),
    strewn("twinkle", WHITE, [80, 400, 1], [646, 360, 1.2], [630, 610, 0.8], [104, 620, 0.7]),
  ].join(""),
  "ip-daytime-impact": [
    group(
      { at: [280, 670], size: 1.15 },
      sitting("rudu", { face: "ready", glasses: true, head: -5, tail: 0, arms: [8, null], before: wave("rudu", 1) }),
    ),
    part("finding", { at: [530, 150], size: 1.08 }),
    strewn("twinkle", WHITE, [620, 400, 1], [650, 600, 0.7]),
  ].join(""),
  "ip-checkin-levelup": [
    group(
      { at: [360, 670], size: 1.15 },
      sitting("radad", {
        face: "proud",
        head: 5,
        ears: [-30, 28],
        earSize: 0.85,
        arms: [null, null],
        lap: strewn("heart", ROSE, [0, -56, 1.45]) + reach("radad", -1, 20) + reach("radad", 1, 20),
      }),
    ),
    strewn("heart", VIOLET, [100, 520, 0.7], [96, 330, 1], [626, 250, 1.3]),
    strewn("heart", ROSE, [620, 450, 0.8]),
    strewn("twinkle", GOLD, [620, 110, 1], [130, 200, 0.7]),
  ].join(""),
  "ip-leaderboard": [
    part("podium", { at: [360, 670] }),
    group({ at: [140, 556], size: 0.52 }, sitting("radad", { face: "proud", head: 6, tail: 0 })),
    part("trophy", { at: [580, 592], size: 0.8 }),
    group({ at: [366, 496], size: 0.9 }, cheering("rudu")),
    strewn("twinkle", GOLD, [580, 150, 1.3], [640, 290, 0.8], [360, 80, 0.8]),
    strewn("twinkle", ROSE, [150, 210, 0.8], [490, 70, 0.6]),
  ].join(""),
  "ip-sleeping-beds": [
    part("crescent", { at: [590, 116], turn: -20 }),
    strewn("twinkle", GOLD, [220, 90, 0.6], [450, 70, 0.45], [90, 200, 0.45]),
    strewn("snooze", WHITE, [330, 240, 0.8], [380, 176, 1.15]),
    inBed("rudu", 200, "#6FC7B5"),
    inBed("radad", 520, "#F0A3BC"),
  ].join(""),
};

/**
 * The outer groups turn about the scene's corner, not the bed, so a turn also moves its bed. On
 * the left, (170, 610) turned by -2 degrees goes to about (191, 604), and the shift of (-14, 10)
 * brings it to (177, 614).
 */
export function trophyBetweenBeds(): string {
  return [
    part("plinth", { at: [380, 662] }),
    group({ at: [-14, 10], turn: -2 }, inBed("rudu", 170, "#6FC7B5")),
    group({ at: [14, -14], turn: 2 }, inBed("radad", 590, "#F0A3BC")),
    part("trophy", { at: [380, 330], size: 1.3 }),
    strewn("twinkle", GOLD, [130, 110, 1], [640, 70, 1.2], [380, 440, 0.7]),
    strewn("twinkle", WHITE, [60, 200, 0.5], [700, 180, 0.6]),
  ].join("");
}

/**
 * The pieces lie around zero, many at negative heights, so this needs `renderFitted`;
 * `renderScene` would cut off what lies above or left of zero. In `before`, the floss precedes the
 * arm, which therefore passes in front of it.
 */
export function candyMachine(): string {
  const floss = tinted("#FBC3DD", part("candy-floss", { at: [170, -70], turn: 22 }));
  return [
    part("candy-machine", { at: [-110, -16] }),
    part("radad-star", { at: [-110, -712], size: 1.5 }),
    group(
      { at: [180, 0], size: 0.86 },
      sitting("rudu", { face: "proud", head: -5, tail: 0, arms: [8, null], before: floss + reach("rudu", 1, -66) }),
    ),
    strewn("twinkle", GOLD, [200, -520, 1.2], [290, -420, 0.7]),
  ].join("");
}
