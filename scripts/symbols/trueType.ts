type Point = { x: number; y: number; on: boolean };

/** Reads glyph outlines of a TrueType font as SVG paths, with the y axis down and the baseline at 0. */
export function readFont(data: Buffer) {
  const tables = new Map<string, number>();
  for (let i = 0; i < data.readUInt16BE(4); i += 1) {
    const entry = 12 + i * 16;
    tables.set(data.toString("latin1", entry, entry + 4), data.readUInt32BE(entry + 8));
  }
  const table = (tag: string) => {
    const offset = tables.get(tag);
    if (offset === undefined) throw new Error(`The font has no ${tag} table`);
    return offset;
  };

  const glyphIds = readCharacterMap(data, table("cmap"));
  const longOffsets = data.readInt16BE(table("head") + 50) === 1;
  const glyphOffset = (id: number) =>
    table("glyf") +
    (longOffsets ? data.readUInt32BE(table("loca") + id * 4) : data.readUInt16BE(table("loca") + id * 2) * 2);

  return {
    unitsPerEm: data.readUInt16BE(table("head") + 18),
    outline(code: number): string {
      const id = glyphIds.get(code);
      if (id === undefined) throw new Error(`The font has no character ${code.toString(16)}`);
      return readContours(data, glyphOffset(id)).map(contourPath).join("");
    },
  };
}

/** The segments of a format 4 table, which covers every character up to U+FFFF. */
function readCharacterMap(data: Buffer, cmap: number): Map<number, number> {
  const subtables = Array.from({ length: data.readUInt16BE(cmap + 2) }, (_, i) => {
    return cmap + data.readUInt32BE(cmap + 4 + i * 8 + 4);
  });
  const start = subtables.find((offset) => data.readUInt16BE(offset) === 4);
  if (start === undefined) throw new Error("The font has no character map of format 4");
  const size = data.readUInt16BE(start + 6);
  const ends = start + 14;
  const starts = ends + size + 2;
  const ids = new Map<number, number>();
  for (let at = 0; at < size; at += 2) {
    const first = data.readUInt16BE(starts + at);
    const last = data.readUInt16BE(ends + at);
    const delta = data.readUInt16BE(starts + size + at);
    const rangeAt = starts + size * 2 + at;
    const range = data.readUInt16BE(rangeAt);
    for (let code = first; code <= last && code < 0xffff; code += 1) {
      const id = range === 0 ? code : data.readUInt16BE(rangeAt + range + (code - first) * 2);
      ids.set(code, (id + delta) & 0xffff);
    }
  }
  return ids;
}

function readContours(data: Buffer, glyph: number): Point[][] {
  const count = data.readInt16BE(glyph);
  if (count < 0) throw new Error("Glyphs made of other glyphs are not supported");
  const ends = Array.from({ length: count }, (_, i) => data.readUInt16BE(glyph + 10 + i * 2));
  const total = (ends.at(-1) ?? -1) + 1;
  let at = glyph + 10 + count * 2;
  at += 2 + data.readUInt16BE(at);

  const flags: number[] = [];
  while (flags.length < total) {
    const flag = data.readUInt8(at++);
    const repeats = flag & 8 ? data.readUInt8(at++) : 0;
    for (let i = 0; i <= repeats; i += 1) flags.push(flag);
  }
  const readAxis = (short: number, same: number) => {
    let value = 0;
    return flags.map((flag) => {
      if (flag & short) value += flag & same ? data.readUInt8(at++) : -data.readUInt8(at++);
      else if (!(flag & same)) {
        value += data.readInt16BE(at);
        at += 2;
      }
      return value;
    });
  };
  const xs = readAxis(2, 16);
  const ys = readAxis(4, 32);
  const points = flags.map((flag, i) => ({ x: xs[i] ?? 0, y: -(ys[i] ?? 0), on: (flag & 1) === 1 }));
  return ends.map((end, i) => points.slice((ends[i - 1] ?? -1) + 1, end + 1));
}

const middle = (a: Point, b: Point): Point => ({
  x: Math.round((a.x + b.x) / 2),
  y: Math.round((a.y + b.y) / 2),
  on: true,
});

/** Steps from `from`, as short as a path can say them. */
function step(from: Point, to: Point): string {
  const y = to.y - from.y;
  return `${to.x - from.x}${y < 0 ? "" : " "}${y}`;
}

/** Between two control points in a row lies a point of the curve that the font leaves out. */
function contourPath(contour: Point[]): string {
  const full = contour.flatMap((point, i) => {
    const next = contour[(i + 1) % contour.length] ?? point;
    return point.on || next.on ? [point] : [point, middle(point, next)];
  });
  const start = full.findIndex((point) => point.on);
  const [first, ...rest] = [...full.slice(start), ...full.slice(0, start)];
  if (!first) return "";
  let path = `M${first.x} ${first.y}`;
  let from = first;
  let control: Point | null = null;
  for (const point of [...rest, first]) {
    if (!point.on) {
      control = point;
      continue;
    }
    path += control ? `q${step(from, control)} ${step(from, point)}` : `l${step(from, point)}`;
    from = point;
    control = null;
  }
  return `${path}z`;
}
