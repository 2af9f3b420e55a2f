import { joinSentences } from "./sentences";

test("joins sentences with a space where the script wants one", () => {
  expect(joinSentences(["Well…", null, "yes.", "", "Go."])).toBe("Well…yes. Go.");
  expect(joinSentences(["おやすみ。", "また明日！", "ね"])).toBe("おやすみ。また明日！ね");
  expect(joinSentences([])).toBe("");
});
