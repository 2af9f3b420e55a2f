/*
 * Checks the counting behind the challenge's animations: milestones crossed, days left, the count
 * to start from, and the cloud row's scrolling and fading.
 */
import { parseChallengeSeen, seenStart } from "./challengeSeen";
import { cloudEdgeOpacity, cloudFocusIndex, cloudScrollX, cloudStates } from "./clouds";
import { crossedMilestone, windowDaysLeft } from "./milestones";

// Moving from 6 to 15 of 21 passes 7 and 14, and only 14 is reported.
test.each([
  [2, 5, 7, { nights: 4, kind: "halfway", week: 0 }],
  [3, 9, 7, { nights: 7, kind: "complete", week: 1 }],
  [6, 15, 21, { nights: 14, kind: "week", week: 2 }],
  [7, 13, 14, null],
  [5, 2, 7, null],
])("from %i to %i of %i nights", (from, to, days, milestone) => {
  expect(crossedMilestone(from, to, days)).toEqual(milestone);
});

// Midnight in Tokyo is 15:00 UTC, so one minute takes a day off.
test.each([
  ["Asia/Tokyo", "2026-03-01T14:59:00Z", 10],
  ["Asia/Tokyo", "2026-03-01T15:00:00Z", 9],
  ["Asia/Tokyo", "2026-04-01T00:00:00Z", 0],
  ["Nowhere", "2026-03-01T15:00:00Z", null],
])("days left in %s at %s", (zone, now, left) => {
  expect(windowDaysLeft("2026-03-01T10:00:00Z", 10, zone, Date.parse(now))).toBe(left);
});

// Unreadable records start at the current 5, as does a stored 6.
test.each([
  ['{"attempt":"7@a","nights":2}', 2],
  ['{"attempt":"7@a","nights":6}', 5],
  ['{"attempt":"7@older","nights":6}', 0],
  ['{"attempt":"7@a","nights":2.5}', 5],
  ["[]", 5],
])("five nights start, after %s, at %i", (stored, start) => {
  expect(seenStart(parseChallengeSeen(stored), "7@a", 5, 7)).toBe(start);
});

test("a long track rests on whole clouds around tonight, and fades only where it goes on", () => {
  const tonight = cloudFocusIndex(cloudStates(21, 10, { joined: true, failed: false }));
  // Tonight is index 10: its centre 441 less 157.5 gives 283.5, rounded to seven slots of 42, or
  // 294.
  expect([0, tonight, 20].map((focus) => cloudScrollX(focus, 21, 42, 315))).toEqual([0, 294, 567]);
  expect(cloudEdgeOpacity(0, 0, 315, 567, 52)).toBe(1);
  expect(cloudEdgeOpacity(315, 0, 315, 567, 52)).toBeCloseTo(0.15);
  expect(cloudEdgeOpacity(882, 567, 315, 567, 52)).toBe(1);
});
