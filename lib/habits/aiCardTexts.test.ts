import { translate } from "@/i18n/translate";

import { aiCardTexts, tipIsLate } from "./aiCardTexts";
import type { HomeTip } from "./signals";

const CAFFEINE: HomeTip = { id: "caffeine", basis: "answers" };
const DAYLIGHT: HomeTip = { id: "daylight", basis: "general" };

test.each([
  [CAFFEINE, 13, "before 2 pm today"],
  [CAFFEINE, 14, "before 2 pm tomorrow"],
  [DAYLIGHT, 17, "this afternoon"],
  [DAYLIGHT, 18, "tomorrow afternoon"],
  [DAYLIGHT, 0, "tomorrow afternoon"],
  [DAYLIGHT, 5, "this afternoon"],
])("a tip can still be followed: %j at %i o'clock", (tip, hour, words) => {
  const late = tipIsLate(tip, new Date(2026, 2, 12, hour));
  expect(aiCardTexts(translate, { kind: "tip", ...tip, late }, 1).headline).toContain(words);
});
