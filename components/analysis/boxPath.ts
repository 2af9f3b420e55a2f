export type Box = { x: number; y: number; width: number; height: number };

/** A box with round corners as an SVG path; `foot` is the radius of the lower two. */
export function boxPath({ x, y, width, height }: Box, radius: number, foot = radius): string {
  const fit = (wanted: number) => Math.min(wanted, width / 2, height / 2);
  const corner = (size: number, dx: number, dy: number) => `a${size} ${size} 0 0 1 ${size * dx} ${size * dy}`;
  const [top, bottom] = [fit(radius), fit(foot)];
  return (
    `M${x} ${y + top}${corner(top, 1, -1)}H${x + width - top}${corner(top, 1, 1)}` +
    `V${y + height - bottom}${corner(bottom, -1, 1)}H${x + bottom}${corner(bottom, -1, -1)}Z`
  );
}
