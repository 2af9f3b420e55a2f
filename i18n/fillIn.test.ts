import { fillIn } from "./fillIn";

test.each([
  ["en", "{{value0}} min", "14", "14 min"],
  // A line never ends between a number and what it counts.
  ["zh-CN", "用了 {{value0}} 分钟", 14, "用了 14\u00A0分\u2060钟"],
  ["zh-CN", "睡了 {{value0}}。", "7小时31分", "睡了 7\u2060小\u2060时31\u2060分。"],
  ["zh-TW", "最低：{{value0}}", "1月27日", "最低：1\u2060月27\u2060日"],
  ["zh-CN", "{{value0}} 呼吸", "4-7-8", "4-7-8 呼吸"],
  ["ko", "{{value0}} SUP를 받아요", 50, "50\u00A0SUP를 받아요"],
  // Blanks set off a Latin name, and no other.
  ["ja", "{{value0}} に聞く", "Rudu", "Rudu に聞く"],
  ["ja", "{{value0}} に参加", "12月27日", "12月27日に参加"],
  ["zh-TW", "問問 {{value0}}", "小雨", "問問小雨"],
  ["ja", "{{value0}} に参加", "朝までぐっすり！", "朝までぐっすり！に参加"],
  ["ja", "スコア 前週比 {{value0}}", "±0", "スコア 前週比 ±0"],
] as const)("in %s %j takes %j as %j", (locale, text, value0, filled) => {
  expect(fillIn(text, { value0 }, locale)).toBe(filled);
});

test("a value that is missing leaves its place", () => {
  expect(fillIn("{{value0}} と {{value1}}", { value0: "月" }, "ja")).toBe("月と {{value1}}");
});
