import { parsePlan } from "./storedPlan";

const read = (plan: object) => parsePlan(JSON.stringify({ items: [], ...plan }));

test.each([null, "", "{", "null", "[]", '{"items":{}}'])("%p is no plan", (text) => {
  expect(parsePlan(text)).toBeNull();
});

test("keeps the steps it knows, the first of each kind", () => {
  const items = [
    { id: "tea", offset: -31, note: "mint" },
    { id: "tea", offset: -90 },
    { id: "dance", offset: -5 },
    { id: "read", offset: "-10" },
    null,
    { id: "shower", offset: -200 },
    { id: "ready", offset: 20 },
  ];
  expect(read({ items })?.items).toEqual([
    { id: "shower", offset: -180 },
    { id: "tea", offset: -30 },
    { id: "ready", offset: 0 },
  ]);
  const seven = ["shower", "journal", "room", "dim", "tea", "read", "phone"].map((id, at) => ({ id, offset: -5 * at }));
  expect(read({ items: seven })?.items.map(({ id }) => id)).toEqual(["phone", "read", "tea", "dim", "room", "journal"]);
});

const rhythm = { inhale: 4, hold: 7, exhale: 8, minutes: 5 };
const rain = { layers: [{ id: "rain", volume: 40 }], minutes: 20 };

test.each([
  ["source", "default", "manual"],
  ["source", "ai", "ai"],
  ["autoSleep", undefined, true],
  ["autoSleep", false, false],
  ["breathing", { ...rhythm, extra: 1 }, rhythm],
  ["breathing", { ...rhythm, hold: 8 }, null],
  ["breathing", { ...rhythm, inhale: 4.5 }, null],
  ["recipeId", "r".repeat(64), "r".repeat(64)],
  ["recipeId", "r".repeat(65), null],
  ["sound", { phases: [] }, null],
  ["sound", { phases: [rain, { minutes: 40 }], fadeOut: false }, { phases: [rain], fadeOut: false }],
])("reads %s %j as %j", (field, stored, expected) => {
  expect(read({ [field]: stored })).toMatchObject({ [field]: expected });
});
