/*
 * Draws the recipe covers in plain SVG, with no parts from the art sheets except what `group` adds
 * around a shape. Small helpers each return one layer, and each cover joins its layers from the
 * far sky to the nearest ground, so their order is the depth of the scene. Gradients and filters
 * are defined beside the shapes that use them, under ids that must not clash within one cover.
 */
import { group } from "./draw";

export const COVER = { width: 800, height: 500 };

const WHOLE = `width="${COVER.width}" height="${COVER.height}"`;
const STARLIGHT = "#FFF3D1";

/**
 * Spreads the colours evenly: three get the offsets 0, 0.5 and 1. It needs at least two, since a
 * single one would divide 0 by 0.
 */
function stops(colours: string[]): string {
  return colours
    .map((colour, place) => `<stop offset="${place / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join("");
}

function sky(...colours: string[]): string {
  return `<linearGradient id="cover-sky" x2="0" y2="1">${stops(colours)}</linearGradient><rect ${WHOLE} fill="url(#cover-sky)"/>`;
}

/**
 * Two hex digits of opacity are appended to the colour, so it must be written with six digits. The
 * id comes from `x` alone: two glows on one cover need different `x` values.
 */
function glow(x: number, y: number, radius: number, colour: string): string {
  const light = stops([`${colour}77`, `${colour}22`, `${colour}00`]);
  return `<radialGradient id="glow-${x}">${light}</radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#glow-${x})"/>`;
}

/** Irrational steps scatter them without a pattern that the eye finds. */
function stars(count: number, depth: number): string {
  return Array.from({ length: count }, (_, n) => {
    // The remainder keeps each star within the width: for n = 1, 0.618 + 0.093 + 1 leaves 0.711,
    // which is about 569 of 800.
    const x = ((n * 0.618 + Math.sin(n * n) / 9 + 1) % 1) * COVER.width;
    const y = ((n * 0.414) % 1) * depth;
    return `<circle cx="${x}" cy="${y}" r="${1.2 + (n % 4) * 0.6}" fill="${STARLIGHT}" opacity="${0.4 + (n % 3) * 0.25}"/>`;
  }).join("");
}

function sparkle(x: number, y: number, size: number): string {
  return group({ at: [x, y], size }, `<path d="M0-10Q2-2 10 0Q2 2 0 10Q-2 2-10 0Q-2-2 0-10Z" fill="${STARLIGHT}"/>`);
}

function cloudBank(y: number, colour: string, shift: number): string {
  const puffs = Array.from({ length: 10 }, (_, n) => {
    const x = n * 96 - shift;
    // Puffs rise towards the sides, by up to about 80 at the edges, which leaves a hollow in the
    // middle of the bank. The sine makes the line uneven, and `shift` varies it from bank to bank.
    const rise = Math.abs(x - COVER.width / 2) / 5 + Math.sin(n * 2.4 + shift) * 14;
    return `<circle cx="${x}" cy="${y + 70 - rise}" r="${70 + Math.cos(n * 1.7 + shift) * 10}"/>`;
  });
  // The rectangle fills everything below the puffs; it runs past the lower edge, where the frame
  // cuts it off.
  return `<g fill="${colour}">${puffs.join("")}<rect y="${y + 10}" ${WHOLE}/></g>`;
}

/**
 * Each `t` mirrors the curve before it, so crests and hollows alternate without a kink. A swell of
 * 70 lifts the first crest by 35, half its value, and a negative one starts with a hollow. Three
 * waves of 280 make 840, enough for the width of 800.
 */
function hills(y: number, colour: string, swell: number): string {
  return `<path d="M0 ${y}q130 ${-swell} 280 0t280 0t280 0V500H0Z" fill="${colour}"/>`;
}

/**
 * A band 130 high, faint at the top and dense along its lower edge. It runs from -40 to 860 so
 * that its blurred ends stay outside the frame. Both ids come from `y`, which must differ between
 * curtains on one cover.
 */
function curtain(y: number, colour: string, swell: number): string {
  const light = stops([`${colour}00`, `${colour}44`, `${colour}DD`]);
  return `<linearGradient id="curtain-${y}" x2="0" y2="1">${light}</linearGradient><filter id="haze-${y}"><feGaussianBlur stdDeviation="12"/></filter>
    <path d="M-40 ${y}q150 ${-swell} 300 -10t300 -20t300 -20v-130q-150 ${-swell} -300 10t-300 20t-300 20Z" fill="url(#curtain-${y})" filter="url(#haze-${y})"/>`;
}

export const starryClouds = () =>
  [
    sky("#221A4A", "#4B3A86", "#9A7CC4"),
    stars(80, 380),
    glow(400, 200, 170, STARLIGHT),
    sparkle(400, 200, 4.6),
    sparkle(270, 150, 2),
    sparkle(520, 265, 1.6),
    sparkle(590, 140, 2.4),
    cloudBank(370, "#7560AE", 10),
    cloudBank(425, "#A991D0", 52),
    cloudBank(485, "#D8CBEA", 24),
  ].join("");

/**
 * The moon is the space between two arcs that share their end points.
 */
export const moonClouds = () =>
  [
    sky("#141C44", "#2B3C7C", "#6473B5"),
    stars(50, 340),
    glow(410, 220, 240, STARLIGHT),
    `<path d="M410 130a92 92 0 1 0 84 130a76 76 0 0 1-84-130Z" fill="#FBE6A6"/>`,
    sparkle(500, 175, 1.7),
    sparkle(230, 190, 1.3),
    cloudBank(360, "#4A5BA0", 40),
    cloudBank(420, "#7886C4", 6),
    cloudBank(482, "#B9C1E8", 58),
  ].join("");

export const aurora = () =>
  [
    sky("#0F1838", "#1A3558", "#27566C"),
    stars(70, 360),
    curtain(215, "#B08CF0", -70),
    curtain(305, "#5CF0C0", 90),
    hills(385, "#1B3553", -70),
    hills(430, "#111F3C", 80),
  ].join("");

/**
 * The last colour is given twice, so the sky stays even over its lowest quarter. The first hills,
 * at 340, hide the foot of the sun, which reaches down to 397.
 */
export const dusk = () =>
  [
    sky("#33245F", "#7A4A92", "#E584A0", "#FFC78F", "#FFC78F"),
    stars(28, 170),
    glow(420, 330, 280, "#FFE7B0"),
    `<circle cx="420" cy="325" r="72" fill="#FFEBBC"/>`,
    sparkle(620, 135, 1.6),
    hills(340, "#A45C94", 60),
    hills(385, "#6B4080", -70),
    hills(450, "#3B2A60", 70),
  ].join("");

/**
 * The trail starts at the group's zero, so the glow and the large sparkle at the same point, (310,
 * 270), form its head. The turn of -24 degrees makes it stream up to the right.
 */
export const shootingStar = () =>
  [
    sky("#171338", "#35276B", "#7A55A0"),
    stars(90, 400),
    `<linearGradient id="trail">${stops([STARLIGHT, "#F0A3BC66", "#F0A3BC00"])}</linearGradient>`,
    group({ at: [310, 270], turn: -24 }, `<path d="M0-11L420 0L0 11Z" fill="url(#trail)"/>`),
    glow(310, 270, 110, STARLIGHT),
    sparkle(310, 270, 3.8),
    sparkle(170, 160, 1.4),
    hills(400, "#3A2A68", 70),
    hills(440, "#221A48", -60),
  ].join("");
