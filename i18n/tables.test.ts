import { SUPPORTED_LOCALES } from "./locale";
import { areas } from "./tables";

type Words = Readonly<Record<string, string>>;

const names = Object.keys(areas) as (keyof typeof areas)[];
const words = (area: keyof typeof areas, locale: (typeof SUPPORTED_LOCALES)[number]): Words => areas[area][locale];

function placeholders(text = ""): string[] {
  return (text.match(/\{\{\w+\}\}/g) ?? []).sort();
}

test("every word stands in one area only", () => {
  const keys = names.flatMap((area) => Object.keys(words(area, "en")));
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

describe.each(names)("%s", (area) => {
  const english = words(area, "en");

  test.each(SUPPORTED_LOCALES)("speaks %s with the values of the English text", (locale) => {
    const texts = words(area, locale);
    expect(Object.keys(texts).sort()).toEqual(Object.keys(english).sort());
    const wrong = Object.keys(english).filter(
      (key) => !texts[key] || placeholders(texts[key]).join() !== placeholders(english[key]).join(),
    );
    expect(wrong).toEqual([]);
  });
});
