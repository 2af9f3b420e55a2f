import { readdirSync } from "node:fs";

import { areas } from "./areas";
import { SUPPORTED_LOCALES } from "./locale";
import { bundled } from "./otherLanguages";
import type { Areas } from "./words";

const languages: Partial<Record<string, Areas>> = { en: areas, ...bundled };

const tables = Object.keys(areas).flatMap((area) =>
  SUPPORTED_LOCALES.map((locale) => ({
    name: `${area}/${locale}`,
    english: languages.en?.[area] ?? {},
    words: languages[locale]?.[area] ?? {},
  })),
);

function placeholders(text = ""): string {
  return (text.match(/\{\{\w+\}\}/g) ?? []).sort().join();
}

test("every folder of words is an area; `npm run words` lists a new one", () => {
  const folders = readdirSync(__dirname, { withFileTypes: true }).filter((entry) => entry.isDirectory());
  expect(Object.keys(areas)).toEqual(folders.map(({ name }) => name).sort());
});

test("every word stands in one area only", () => {
  const keys = Object.values(areas).flatMap((words) => Object.keys(words));
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

test("an English form for one has a plain text with the same values", () => {
  const words: Areas[string] = Object.assign({}, ...Object.values(areas));
  const wrong = Object.keys(words)
    .filter((key) => key.endsWith("_one"))
    .filter((key) => placeholders(words[key]) !== placeholders(words[key.replace(/_one$/, "")] ?? "{{missing}}"));
  expect(wrong).toEqual([]);
});

test("every area speaks all languages, with the values of the English text", () => {
  const wrong = tables.flatMap(({ name, english, words }) =>
    [...new Set([...Object.keys(english), ...Object.keys(words)])]
      .filter((key) => !key.endsWith("_one"))
      .filter((key) => !english[key] || !words[key] || placeholders(words[key]) !== placeholders(english[key]))
      .map((key) => `${name}: ${key}`),
  );
  expect(wrong).toEqual([]);
});
