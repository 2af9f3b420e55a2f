/*
 * Turns a text into a QR code drawn as one SVG path of unit squares on white.
 */
import { create } from "qrcode";

const MARGIN = 2;

/** The code as a drawing that fills a square. */
export function qrCode(text: string, side: number): string {
  const { size, data } = create(text).modules;
  // With 25 modules to a row, index 52 becomes column 2, row 2.
  const dots = Array.from(data, (dark, at) => (dark ? `M${at % size} ${Math.floor(at / size)}h1v1h-1z` : ""));
  // Scaling comes first, so the margin counts in modules, not pixels.
  const place = `scale(${side / (size + 2 * MARGIN)}) translate(${MARGIN} ${MARGIN})`;
  return `<rect width="${side}" height="${side}" fill="#fff"/><path transform="${place}" d="${dots.join("")}"/>`;
}
