import type { I18n } from "@/i18n/language";
import { type BreathingRhythm, PLAN_STEP_MIN, type PlanItem, routineMinutes } from "@/lib/plan/bedtimePlan";
import { SOUND_LABELS, type SoundId } from "@/lib/sound/mix";

import type { RecipeWords, Routine } from "./recipe";
import {
  asNoteIds,
  asPhraseIds,
  NOTE_LABELS,
  PHRASE_LABELS,
  RECIPE_TITLE_STYLES,
  TITLE_STEP_LABELS,
  TITLE_STYLE_LABELS,
  TITLE_TAG_LABELS,
  type TitleStyle,
} from "./vocabulary";

type Translate = I18n["t"];

/** The styles that tell the most come first. */
const PREFERRED_STYLES: readonly TitleStyle[] = [
  "sound_breath",
  "tag_for",
  "sound_minutes",
  "breath_rhythm",
  "step_start",
];

export function titleMinutes(items: readonly PlanItem[]): number {
  return Math.max(PLAN_STEP_MIN, routineMinutes(items));
}

export function firstStep(items: readonly PlanItem[]): PlanItem | undefined {
  return [...items].sort((a, b) => a.offset - b.offset)[0];
}

export function firstSound({ sound }: Pick<Routine, "sound">): SoundId | undefined {
  return sound?.phases[0]?.layers[0]?.id;
}

export function breathingRhythm({ inhale, hold, exhale }: Omit<BreathingRhythm, "minutes">): string {
  return (hold === 0 ? [inhale, exhale] : [inhale, hold, exhale]).join("-");
}

export function cleanRecipeName(text: string | null | undefined): string | null {
  return text?.replace(/\s+/g, " ").trim() || null;
}

export function titleStyleFits(style: TitleStyle, recipe: Routine): boolean {
  const first = firstStep(recipe.items);
  const sound = firstSound(recipe);
  const needs = {
    minutes_steps: first,
    step_start: first && first.id !== "ready",
    tag_for: recipe.tags[0],
    sound_minutes: sound,
    breath_rhythm: recipe.breathing,
    sound_breath: sound && recipe.breathing,
  };
  return Boolean(needs[style]);
}

export function fittingTitleStyles(recipe: Routine): TitleStyle[] {
  return RECIPE_TITLE_STYLES.filter((style) => titleStyleFits(style, recipe));
}

export function defaultTitleStyle(recipe: Routine): TitleStyle {
  return PREFERRED_STYLES.find((style) => titleStyleFits(style, recipe)) ?? "minutes_steps";
}

export function effectiveTitleStyle(style: TitleStyle | null | undefined, recipe: Routine): TitleStyle {
  return style && titleStyleFits(style, recipe) ? style : defaultTitleStyle(recipe);
}

export function renderTitle(style: TitleStyle, recipe: Routine, t: Translate): string {
  const { items, breathing, tags } = recipe;
  const first = firstStep(items);
  const soundId = firstSound(recipe);
  const minutes = titleMinutes(items);
  const sound = soundId ? t(SOUND_LABELS[soundId]) : "";
  const rhythm = breathing ? breathingRhythm(breathing) : "";
  const [value0, value1] = {
    minutes_steps: [minutes, items.length],
    step_start: [first ? t(TITLE_STEP_LABELS[first.id]) : "", ""],
    tag_for: [tags[0] ? t(TITLE_TAG_LABELS[tags[0]]) : "", minutes],
    sound_minutes: [sound, minutes],
    breath_rhythm: [rhythm, items.length],
    sound_breath: [sound, rhythm],
  }[style];
  return t(TITLE_STYLE_LABELS[style], { value0, value1, count: items.length });
}

/** The author's own name for it, else its title style while that fits, else an older free text, which may be empty. */
export function recipeTitleText(recipe: Routine & RecipeWords, t: Translate): string {
  const name = cleanRecipeName(recipe.name);
  if (name) return name;
  const style = recipe.titleTpl?.id;
  return style && titleStyleFits(style, recipe) ? renderTitle(style, recipe, t) : (recipe.title?.trim() ?? "");
}

export function recipeNoteLines({ noteTpl, note }: RecipeWords, t: Translate): string[] {
  const ids = asNoteIds(noteTpl);
  if (ids) return ids.map((id) => t(NOTE_LABELS[id]));
  return note?.trim() ? [note.trim()] : [];
}

export function recipeNoteText(recipe: RecipeWords, t: Translate): string {
  return recipeNoteLines(recipe, t).join("\n");
}

export function reviewText({ phrases, body }: { phrases?: readonly string[]; body?: string }, t: Translate): string {
  const picked = asPhraseIds(phrases).map((id) => t(PHRASE_LABELS[id]));
  return picked.join(" · ") || (body?.trim() ?? "");
}
