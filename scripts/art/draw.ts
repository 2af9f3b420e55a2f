import { readFileSync } from "node:fs";
import { join } from "node:path";
import { Resvg } from "@resvg/resvg-js";
import { packTightly } from "./png";

export const ASSETS = join(__dirname, "../../assets");

/** Where a part goes: its joint, its turn in degrees (clockwise) and its scale, or [across, down] to flip it. */
export type Place = { at?: [number, number]; turn?: number; size?: number | [number, number] };

function transform({ at = [0, 0], turn = 0, size = 1 }: Place): string {
  const [across, down] = typeof size === "number" ? [size, size] : size;
  return `translate(${at[0]} ${at[1]}) rotate(${turn}) scale(${across} ${down})`;
}

/** A part of a sheet, by its name there. */
export function part(id: string, place: Place = {}): string {
  return `<use href="#${id}" transform="${transform(place)}"/>`;
}

/** Several drawings that move as one. */
export function group(place: Place, ...drawings: string[]): string {
  return `<g transform="${transform(place)}">${drawings.join("")}</g>`;
}

/** A drawing whose parts leave their colour open. */
export function tinted(colour: string, drawing: string): string {
  return `<g color="${colour}">${drawing}</g>`;
}

/** The named parts of a sheet in assets/art, without the overview that the sheet shows when opened by itself. */
function partsOf(sheet: string): string {
  const text = readFileSync(join(ASSETS, "art", `${sheet}.svg`), "utf8");
  return text.slice(text.indexOf("<defs>"), text.lastIndexOf("</defs>") + "</defs>".length);
}

const PARTS = ["light", "rudu", "radad", "scenes", "collectibles", "brand"].map(partsOf).join("");

type Box = { x: number; y: number; width: number; height: number };

function page(drawing: string, box: Box): string {
  const viewBox = [box.x, box.y, box.width, box.height].join(" ");
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}">${PARTS}${drawing}</svg>`;
}

/** The box around every pixel that shows, found on a coarse drawing: filters and clips make the outlines useless. */
function visibleBox(drawing: string): Box {
  const reach = 1600;
  const step = 2;
  const image = new Resvg(page(drawing, { x: -reach, y: -reach, width: 2 * reach, height: 2 * reach }), {
    fitTo: { mode: "width", value: (2 * reach) / step },
  }).render();
  const { pixels, width, height } = image;
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if ((pixels[(y * width + x) * 4 + 3] ?? 0) < 4) continue;
      left = Math.min(left, x);
      right = Math.max(right, x + 1);
      top = Math.min(top, y);
      bottom = Math.max(bottom, y + 1);
    }
  }
  return { x: left * step - reach, y: top * step - reach, width: (right - left) * step, height: (bottom - top) * step };
}

/** Draws the whole figure as large as the picture allows, centred across and standing on its lower edge. */
export function renderFitted(drawing: string, width: number, height: number): Buffer {
  const margin = 0.015;
  const seen = visibleBox(drawing);
  const scale = Math.min((width * (1 - 2 * margin)) / seen.width, (height * (1 - 2 * margin)) / seen.height);
  const box = { width: width / scale, height: height / scale };
  const x = seen.x + seen.width / 2 - box.width / 2;
  const y = seen.y + seen.height + (margin * height) / scale - box.height;
  return render(page(drawing, { x, y, ...box }), width);
}

/** Draws a scene whose own units are the picture's pixels. */
export function renderScene(drawing: string, width: number, height: number): Buffer {
  return render(page(drawing, { x: 0, y: 0, width, height }), width);
}

export function render(svg: string, width: number): Buffer {
  return packTightly(new Resvg(svg, { fitTo: { mode: "width", value: width } }).render().asPng());
}
