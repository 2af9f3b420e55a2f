import {
  burstParticles,
  checkGeometry,
  completionRatio,
  countFrame,
  digitPlaces,
  easeOut,
  gaugeRatio,
  mixHex,
  odometerPosition,
  placeOpacity,
  revealTier,
  ringHalves,
  segment,
  shakeAngle,
  tintAt,
  wakeSky,
} from "./motionMath";

const tint = ["#F3EEF7", "#E7DCF1", "#F9E7B4"] as const;

test.each<[string, number, number]>([
  ["nothing to do is not complete", completionRatio(3, 0), 0],
  ["an unknown total is not complete", completionRatio(3, NaN), 0],
  ["more done than there was", completionRatio(7, 5), 1],
  ["no score", gaugeRatio(null), 0],
  ["a score", gaugeRatio(64), 0.64],
  ["an empty window before its end", segment(0.3, 0.5, 0.5), 0],
  ["an empty window at its end", segment(0.5, 0.5, 0.5), 1],
  ["half through a window", segment(0.625, 0.25, 1), 0.5],
  ["ease-out half-way", easeOut(0.5), 0.875],
  ["a count rounds halves up", countFrame(0, 100, 0.5), 88],
  ["a count ends on its number", countFrame(10, 0, 5), 0],
  ["digits of 9.99", digitPlaces(9.99), 1],
  ["digits of a negative number", digitPlaces(-120.5), 3],
  ["digits of 1000", digitPlaces(1000), 4],
  ["the ones roll along", odometerPosition(12.5, 0), 2.5],
  ["the tens stand still", odometerPosition(15, 1), 1],
  ["the tens carry over", odometerPosition(19.5, 1), 1.5],
  ["the tens roll from 9 onto the last 0", odometerPosition(99.25, 1), 9.25],
  ["below zero", odometerPosition(-3, 0), 0],
  ["the ones always show", placeOpacity(5, 0), 1],
  ["no tens yet", placeOpacity(5, 1), 0],
  ["the hundreds fade in", placeOpacity(99.5, 2), 0.5],
  ["first lean", shakeAngle(0, 1), 6],
  ["last lean", shakeAngle(9, 3), -16],
  ["a lean in between", shakeAngle(2, 5), 11],
])("%s", (_, result, expected) => {
  expect(result).toBeCloseTo(expected, 6);
});

test("colours mix by channel, halves rounded up", () => {
  expect(mixHex("000000", "#ffffff", 0.5)).toBe("#808080");
  expect([-1, 0.5, 2].map((ratio) => tintAt(tint, ratio))).toEqual(tint);
});

test("a small check mark keeps a stroke that can be seen", () => {
  const arms = { a: { x: 22, y: 35 }, b: { x: 30.5, y: 43.5 }, c: { x: 47, y: 25.5 } };
  expect(checkGeometry(68)).toEqual({ ...arms, stroke: 4.5 });
  expect(checkGeometry(17).stroke).toBe(2);
});

test("a ring fills its right half first", () => {
  expect([0.25, 0.75, 1.3].map(ringHalves)).toEqual([
    { right: 90, left: 0 },
    { right: 180, left: 90 },
    { right: 180, left: 180 },
  ]);
});

test("a burst spreads its particles around", () => {
  expect([0, -3, NaN].map(burstParticles)).toEqual([[], [], []]);
  const particles = burstParticles(12.9);
  expect(particles).toHaveLength(12);
  expect(particles[3]).toEqual({ angle: Math.PI / 2 + 0.2, reach: 1, size: 6, tone: 0 });
});

test("rarities and hours outside the tables fall back", () => {
  expect(revealTier("hidden")).toEqual(revealTier("legendary"));
  expect(revealTier(undefined)).toEqual(revealTier("common"));
  expect([4, 5, 20, 21].map(wakeSky)).toEqual(["night", "morning", "morning", "night"]);
});
