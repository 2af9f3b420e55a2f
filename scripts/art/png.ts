/*
 * Takes a PNG apart into chunks, compresses its pixel data again at the highest level and writes
 * the chunks back with new lengths and checksums.
 */
import { crc32, deflateSync, inflateSync } from "node:zlib";

const SIGNATURE = 8;

type Chunk = { type: string; data: Buffer };

function chunksOf(png: Buffer): Chunk[] {
  const chunks: Chunk[] = [];
  for (let at = SIGNATURE; at < png.length;) {
    const length = png.readUInt32BE(at);
    chunks.push({ type: png.toString("latin1", at + 4, at + 8), data: png.subarray(at + 8, at + 8 + length) });
    // Besides its data, a chunk has 4 bytes each of length, type and checksum, hence 12.
    at += length + 12;
  }
  return chunks;
}

function written({ type, data }: Chunk): Buffer {
  const body = Buffer.concat([Buffer.from(type, "latin1"), data]);
  const length = Buffer.alloc(4);
  const check = Buffer.alloc(4);
  length.writeUInt32BE(data.length);
  // The checksum covers type and data, but not the length.
  check.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, check]);
}

/** The same picture about a quarter smaller: the renderer packs for speed, but an app is drawn once and sent often. */
export function packTightly(png: Buffer): Buffer {
  const chunks = chunksOf(png);
  // One compressed stream may be split over several IDAT chunks, so they are joined before
  // inflating.
  const pixels = inflateSync(Buffer.concat(chunks.filter(({ type }) => type === "IDAT").map(({ data }) => data)));
  const packed = { type: "IDAT", data: deflateSync(pixels, { level: 9 }) };
  // The header has to stay first, with the pixels ahead of the closing chunk in `rest`.
  const [header, ...rest] = chunks.filter(({ type }) => type !== "IDAT");
  if (!header) throw new Error("Not a PNG");
  return Buffer.concat([png.subarray(0, SIGNATURE), ...[header, packed, ...rest].map(written)]);
}
