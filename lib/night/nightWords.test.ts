import { areas } from "@/i18n/areas";
import { translate } from "@/i18n/translate";

import { earlierNightWords } from "./nightWords";

const words: Record<string, string> = Object.assign({}, ...Object.values(areas));
const earlier = Object.keys(words).filter((key) => key.endsWith("Earlier") && words[key.replace(/Earlier$/, "")]);

test("beside an older night nothing speaks of last night", () => {
  const t = earlierNightWords(translate);
  expect(t("deepHeadSnore", { value0: 12 })).toBe(
    "You snored for about 12 minutes in total this night. Worth keeping an eye on.",
  );
  expect(t("deepVsSame")).toBe("About the same as your recent average.");
  expect(earlier.filter((key) => /last night|yesterday/i.test(words[key] ?? ""))).toEqual([]);
});

test("an older night's text wants the values of last night's", () => {
  const values = (key: string) => (words[key]?.match(/\{\{\w+\}\}/g) ?? []).sort();
  expect(earlier.length).toBeGreaterThan(10);
  for (const key of earlier) expect([key, values(key)]).toEqual([key, values(key.replace(/Earlier$/, ""))]);
});
