import { areas as english } from "./areas";
import type { Locale } from "./locale";
import { bundled, lazy } from "./otherLanguages";
import type { Areas, Table } from "./words";

type English = typeof english;

type Intersection<Union> = (Union extends unknown ? (one: Union) => void : never) extends (all: infer All) => void
  ? All
  : never;
type Words = Intersection<English[keyof English]>;

/** A text put together with `+` has no literal type, so it counts as one that wants values: write it in one piece. */
type NamesIn<Text> = string extends Text
  ? string
  : Text extends `${string}{{${infer Name}}}${infer Rest}`
    ? Name | NamesIn<Rest>
    : never;

/** The names of the values that each text wants; a text with a form for one also wants the `count` that chooses it. */
type ValueNames = {
  [Key in keyof Words]: NamesIn<Words[Key]> | (`${Key}_one` extends keyof Words ? "count" : never);
};

/** The key of a text that can stand alone. */
export type TranslationKey = {
  [Key in keyof Words]: Key extends `${string}_one` ? never : [ValueNames[Key]] extends [never] ? Key : never;
}[keyof Words];

/** The key of a text that shows `{{value0}}` unless it gets its values. */
export type ValuedKey = Exclude<keyof Words, TranslationKey | `${string}_one`>;

/** What must come with a key. A table that only says `ValuedKey` can't tell which names it will be. */
export type Values<Key extends TranslationKey | ValuedKey> = ValuedKey extends Key
  ? unknown
  : { readonly [Name in ValueNames[Key]]: string | number };

const join = (areas: Areas = {}): Table => Object.assign({}, ...Object.values(areas));

/** A key without a text in one of the other languages shows its English text. */
export const resources: Record<Locale, Table> = {
  en: join(english),
  "zh-CN": join(bundled["zh-CN"]),
  "zh-TW": join(bundled["zh-TW"]),
  ko: join(bundled.ko),
  ja: join(bundled.ja),
};

/** In a browser the tables of the other languages are empty until they are loaded. */
export async function loadLanguages(locales: readonly Locale[]): Promise<void> {
  await Promise.all(
    locales.map(async (locale) => {
      const load = lazy[locale];
      if (load) resources[locale] = join((await load()).areas);
    }),
  );
}
