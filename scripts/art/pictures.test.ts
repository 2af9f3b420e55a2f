/** @jest-environment node */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { Resvg } from "@resvg/resvg-js";
import { ASSETS } from "./draw";
import { PICTURES } from "./pictures";

/** Pictures that fill their frame; all others float on the page and may touch no edge. */
const FILLED = ["cast/dorm-friends.png", "share/site-qr.png"];

/**
 * Decodes the PNG by drawing it at its own size into an SVG, then reads the fourth of each pixel's
 * four bytes.
 */
function alphaOf(png: Buffer, width: number, height: number): (x: number, y: number) => number {
  const size = `width="${width}" height="${height}"`;
  const image = `<image ${size} href="data:image/png;base64,${png.toString("base64")}"/>`;
  const { pixels } = new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" ${size}>${image}</svg>`).render();
  return (x, y) => pixels[(y * width + x) * 4 + 3] ?? 0;
}

test.each(Object.entries(PICTURES))("%s has its size and is neither blank nor cut off", (file, { width, height }) => {
  const png = readFileSync(join(ASSETS, file));
  // A PNG's header chunk holds the width at byte 16 and the height at byte 20, both big-endian.
  expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([width, height]);

  const alpha = alphaOf(png, width, height);
  // One opaque point, centred and 70% of the way down, stands for "not blank".
  expect(alpha(Math.round(width / 2), Math.round(height * 0.7))).toBe(255);
  if (FILLED.includes(file) || file.startsWith("recipe-covers/")) return;
  // Alpha is never negative, so a sum of 0 means that both opposite edges are clear.
  for (let x = 0; x < width; x++) expect(alpha(x, 0) + alpha(x, height - 1)).toBe(0);
  for (let y = 0; y < height; y++) expect(alpha(0, y) + alpha(width - 1, y)).toBe(0);
});
