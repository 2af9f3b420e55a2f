import { DEFAULT_PERSONALITY, parsePersonality, sanitizeNickname, withPersonality } from "./personality";

test.each([null, "", "{", "null", "[]", "7"])("%p reads as the default", (text) => {
  expect(parsePersonality(text)).toEqual(DEFAULT_PERSONALITY);
});

test.each([
  ["preset", "pirate", "gentle"],
  ["preset", "roast", "roast"],
  ["talk", "loud", "normal"],
  ["emoji", "no", true],
  ["emoji", false, false],
  ["nickname", { kind: "preset", id: "star" }, { kind: "preset", id: "star" }],
  ["nickname", { kind: "preset", id: "moon" }, null],
  ["nickname", { kind: "custom", text: "  Mo\tMo " }, { kind: "custom", text: "Mo Mo" }],
  ["nickname", { kind: "custom", text: " <{}> " }, null],
  ["updatedAt", "2025-03-04T09:00:00+09:00", "2025-03-04T00:00:00.000Z"],
  ["updatedAt", "yesterday", null],
])("reads %s %j as %j", (field, stored, expected) => {
  expect(parsePersonality(JSON.stringify({ [field]: stored }))).toEqual({ ...DEFAULT_PERSONALITY, [field]: expected });
});

test("a nickname is one short line without marks", () => {
  const names = ["1234567890123", "🌙".repeat(13), "a\n\n b", "[`x`]\\", "A\u200dB", "e\u0301", " ", 5];
  const clean = ["123456789012", "🌙".repeat(12), "a b", "x", "AB", "é", null, null];
  expect(names.map(sanitizeNickname)).toEqual(clean);
});

test("a change is checked like a stored record", () => {
  const now = new Date("2025-03-04T00:00:00.000Z");
  const change = { talk: "chatty", nickname: { kind: "custom", text: "<>" } } as const;
  expect(withPersonality({ ...DEFAULT_PERSONALITY, preset: "coach" }, change, now)).toEqual({
    preset: "coach",
    talk: "chatty",
    emoji: true,
    nickname: null,
    updatedAt: now.toISOString(),
  });
});
