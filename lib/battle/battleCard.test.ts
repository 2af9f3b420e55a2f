import { testBattle, testEntry } from "@/testing/testBattle";

import { battleCaption } from "./battleCard";

test.each([
  [{ phase: "open" }, 1, "scxBattleCaptionRecord"],
  [{ phase: "open" }, null, "scxBattleCaptionInvite"],
  [{ phase: "closing" }, 1, "scxBattleCaptionRank"],
  [{ phase: "ended" }, null, "scxBattleCaptionWatch"],
  [{ phase: "open", status: "cancelled" }, null, "scxBattleCaptionWatch"],
] as const)("a picture of a battle, %j, shared with rank %p: %s", (fields, rank, caption) => {
  const words = { t: String, locale: "en", formatNumber: String, formatDate: String } as const;
  const text = battleCaption(words, testBattle(fields), testEntry({ joined: true, rank }), null);
  expect(text.split("\n")).toEqual([caption, "scxBattleCaptionApp"]);
});
