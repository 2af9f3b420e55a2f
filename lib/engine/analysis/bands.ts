import { FRAME_SIZE } from "./spectrum";

/** First bins of the bands, about as wide as the ear's, from 94 Hz to 7.7 kHz; rumble below says nothing at night. */
const EDGES = [3, 5, 7, 9, 12, 15, 18, 22, 26, 31, 37, 44, 52, 62, 73, 87, 103, 123, 146, 174, 207, 246];

export const BANDS = EDGES.length - 1;

/** The band of each bin; BANDS for a bin outside all of them. */
export const BAND_OF_BIN = Uint8Array.from({ length: FRAME_SIZE / 2 + 1 }, (_, bin) => {
  const band = EDGES.findIndex((edge, i) => bin >= edge && bin < (EDGES[i + 1] ?? 0));
  return band < 0 ? BANDS : band;
});

export const BAND_WIDTHS = Float32Array.from({ length: BANDS }, (_, band) => EDGES[band + 1]! - EDGES[band]!);

/** Fills `bands` with the power between the edges. */
export function sumBands(power: Float32Array, bands: Float32Array): void {
  for (let band = 0; band < BANDS; band++) {
    let sum = 1e-12;
    for (let bin = EDGES[band]!, end = EDGES[band + 1]!; bin < end; bin++) sum += power[bin]!;
    bands[band] = sum;
  }
}
