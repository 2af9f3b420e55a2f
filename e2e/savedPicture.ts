import { mkdirSync, readFileSync } from "node:fs";
import type { Page } from "@playwright/test";
import { Resvg } from "@resvg/resvg-js";
import jsQR from "jsqr";

/** The footer lies within this many pixels of a long image's lower edge. */
const FOOT = 400;

/** Catches the PNG that `press` downloads, keeps it as `dist/look/NAME.png`, and reads the QR code at its foot. */
export async function savedPicture(page: Page, name: string, press: () => Promise<void>) {
  const [download] = await Promise.all([page.waitForEvent("download"), press()]);
  const path = `dist/look/${name}.png`;
  mkdirSync("dist/look", { recursive: true });
  await download.saveAs(path);

  const png = readFileSync(path);
  const [width, height] = [png.readUInt32BE(16), png.readUInt32BE(20)];
  const image = `<image y="${FOOT - height}" width="${width}" height="${height}" href="data:image/png;base64,${png.toString("base64")}"/>`;
  const foot = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${FOOT}">${image}</svg>`,
  ).render();
  return { width, height, qr: jsQR(new Uint8ClampedArray(foot.pixels), width, FOOT)?.data };
}
