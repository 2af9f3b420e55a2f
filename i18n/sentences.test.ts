import { joinSentences, spokenSentences } from "./sentences";

test("joins sentences with a space where the script wants one", () => {
  expect(joinSentences(["Well…", null, "yes.", "", "Go."])).toBe("Well…yes. Go.");
  expect(joinSentences(["おやすみ。", "また明日！", "ね"])).toBe("おやすみ。また明日！ね");
  expect(joinSentences([])).toBe("");
});

test("what is spoken pauses after a title, and never twice", () => {
  expect(spokenSentences(["Better together", "Invite a friend.", undefined, "+5 SUP"])).toBe(
    "Better together. Invite a friend. +5 SUP.",
  );
  expect(spokenSentences(["招待する", "二人とも受け取れます。", "+5 SUP"])).toBe(
    "招待する. 二人とも受け取れます。+5 SUP.",
  );
});
