import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { lying } from "./companions";
import { ASSETS, group, part, renderScene } from "./draw";

const ICON = 1024;

/** The mark around the middle of a square picture; it is 602 units wide. */
const mark = (side: number, size: number) => group({ at: [side / 2, side / 2], size }, part("brand-mark"));

/** The mark in white alone, for places that choose its colour. Only large ones show the sleeping face. */
function silhouette(side: number, size: number, face = ""): string {
  const reach = `x="-320" y="-320" width="640" height="640"`;
  return group(
    { at: [side / 2, side / 2], size },
    `<mask id="asleep" maskUnits="userSpaceOnUse" ${reach}><rect ${reach} fill="#FFF"/>${face}</mask>`,
    `<g fill="#FFF" mask="url(#asleep)"><g stroke="#FFF">${part("brand-moon")}</g>${part("brand-star")}</g>`,
  );
}

const SPLASH = { width: 1290, height: 2796 };

/** Scaled to cover any screen, so only what lies within 300 of the middle is sure to be seen. */
function splash(): string {
  const { width, height } = SPLASH;
  const middle = width / 2;
  const foot = height + 20;
  const name = 330 / 2000;
  return [
    part("brand-late"),
    group({ at: [middle, height / 2], size: 0.55 }, part("brand-mark")),
    `<g color="#F0EDF5">${part("brand-name", { at: [middle - 1000 * name, height / 2 + 185], size: name })}</g>`,
    `<g fill="url(#brand-cloud-far)">${part("brand-clouds", { at: [middle + 90, foot], size: [-1.15, 1.8] })}</g>`,
    `<g fill="url(#brand-cloud-near)">${part("brand-clouds", { at: [middle, foot], size: [1, 1.3] })}</g>`,
    group({ at: [middle - 174, height - 256], size: 0.68 }, lying("rudu")),
    group({ at: [middle + 174, height - 256], size: 0.68 }, lying("radad")),
  ].join("");
}

const square = (side: number, drawing: string) => renderScene(drawing, side, side);

const FILES: Record<string, () => Buffer> = {
  "zevivu-logo.png": () => renderScene(`<g color="#74558E">${part("brand-name")}</g>`, 2000, 667),
  "app-icon.png": () => square(ICON, part("brand-night") + mark(ICON, 1.2)),
  // Android cuts these to a circle, a squircle or a drop: only the middle two thirds are always seen.
  "adaptive-background.png": () => square(ICON, part("brand-night")),
  "adaptive-foreground.png": () => square(ICON, mark(ICON, 0.86)),
  "adaptive-monochrome.png": () => square(ICON, silhouette(ICON, 0.86, `<g color="#000">${part("brand-face")}</g>`)),
  "notification-icon.png": () => square(96, silhouette(96, 0.145)),
  "favicon.png": () => square(48, group({ size: 48 / ICON }, part("brand-tile"), mark(ICON, 1.42))),
  // As large as on the app's own splash, which takes its place.
  "splash-icon.png": () => square(600, mark(600, 0.5)),
  "splash.png": () => renderScene(splash(), SPLASH.width, SPLASH.height),
};

export function renderBrand(): void {
  mkdirSync(join(ASSETS, "brand"), { recursive: true });
  for (const [file, draw] of Object.entries(FILES)) {
    const png = draw();
    writeFileSync(join(ASSETS, "brand", file), png);
    console.log(`brand/${file}  ${Math.round(png.length / 1024)} KB`);
  }
}

if (require.main === module) renderBrand();
