import type { TextKey, TranslationKey } from "@/i18n/translate";
import * as json from "@/lib/json/readers";
import type { PlanItemId } from "@/lib/plan/bedtimePlan";

// People pick their words from these lists; the server keeps the ids, and everybody reads them in their own language.

export const RECIPE_NOTE_PICK_MAX = 2;
export const REVIEW_PHRASE_PICK_MAX = 2;

export const RECIPE_TAGS = ["fall_asleep", "night_owl", "light_sleeper", "stress", "screen", "weekend"] as const;
export type RecipeTag = (typeof RECIPE_TAGS)[number];

export const TITLE_TAG_LABELS: Record<RecipeTag, TranslationKey> = {
  fall_asleep: "tplxForFallAsleep",
  night_owl: "tplxForNightOwl",
  light_sleeper: "tplxForLightSleeper",
  stress: "tplxForStress",
  screen: "tplxForScreen",
  weekend: "tplxForWeekend",
};

export const RECIPE_TITLE_STYLES = [
  "minutes_steps",
  "step_start",
  "tag_for",
  "sound_minutes",
  "breath_rhythm",
  "sound_breath",
] as const;
export type TitleStyle = (typeof RECIPE_TITLE_STYLES)[number];

export const TITLE_STYLE_LABELS: Record<TitleStyle, TextKey> = {
  minutes_steps: "tplxTitleMinutesSteps",
  step_start: "tplxTitleStepStart",
  tag_for: "tplxTitleTagFor",
  sound_minutes: "tplxTitleSoundMinutes",
  breath_rhythm: "tplxTitleBreathRhythm",
  sound_breath: "tplxTitleSoundBreath",
};

export const TITLE_STEP_LABELS: Record<PlanItemId, TranslationKey> = {
  shower: "tplxStepShower",
  journal: "tplxStepJournal",
  room: "tplxStepRoom",
  dim: "tplxStepDim",
  tea: "tplxStepTea",
  stretch: "tplxStepStretch",
  read: "tplxStepRead",
  phone: "tplxStepPhone",
  teeth: "tplxStepTeeth",
  breathe: "tplxStepBreathe",
  sound: "tplxStepSound",
  ready: "tplxStepReady",
};

export const RECIPE_NOTE_IDS = [
  "faster_week",
  "phone_far",
  "few_steps",
  "weekends_too",
  "sound_key",
  "breath_key",
  "shower_sleepy",
  "own_schedule",
  "beginners",
  "stress_days",
  "dim_early",
  "one_week",
  "ai_signals",
] as const;
export type NoteId = (typeof RECIPE_NOTE_IDS)[number];

export const NOTE_LABELS: Record<NoteId, TranslationKey> = {
  faster_week: "tplxNoteFasterWeek",
  phone_far: "tplxNotePhoneFar",
  few_steps: "tplxNoteFewSteps",
  weekends_too: "tplxNoteWeekends",
  sound_key: "tplxNoteSoundKey",
  breath_key: "tplxNoteBreathKey",
  shower_sleepy: "tplxNoteShower",
  own_schedule: "tplxNoteOwnSchedule",
  beginners: "tplxNoteBeginners",
  stress_days: "tplxNoteStressDays",
  dim_early: "tplxNoteDimEarly",
  one_week: "tplxNoteOneWeek",
  ai_signals: "tplxNoteAiSignals",
};

export const REVIEW_PHRASE_IDS = [
  "faster",
  "fewer_wakeups",
  "deeper",
  "calmer",
  "easy_follow",
  "sound_nice",
  "breath_helps",
  "fresh_morning",
  "too_many_steps",
  "needs_days",
  "time_tight",
  "not_for_me",
] as const;
export type PhraseId = (typeof REVIEW_PHRASE_IDS)[number];

export const PHRASE_LABELS: Record<PhraseId, TranslationKey> = {
  faster: "tplxPhraseFaster",
  fewer_wakeups: "tplxPhraseFewerWakeups",
  deeper: "tplxPhraseDeeper",
  calmer: "tplxPhraseCalmer",
  easy_follow: "tplxPhraseEasy",
  sound_nice: "tplxPhraseSound",
  breath_helps: "tplxPhraseBreath",
  fresh_morning: "tplxPhraseFresh",
  too_many_steps: "tplxPhraseTooMany",
  needs_days: "tplxPhraseNeedsDays",
  time_tight: "tplxPhraseTimeTight",
  not_for_me: "tplxPhraseNotForMe",
};

export const BIO_IDS = [
  "early_bird_training",
  "night_owl_reform",
  "new_parent",
  "gym",
  "deadline",
  "light_sleeper",
  "shift_worker",
  "coffee_quitter",
  "phone_down",
  "calm_mind",
  "nap_fan",
  "streak",
  "jet_lag",
  "exam_season",
  "dreamer",
  "recipe_maker",
] as const;
export type BioId = (typeof BIO_IDS)[number];

export const BIO_LABELS: Record<BioId, TranslationKey> = {
  early_bird_training: "tplxBioEarlyBird",
  night_owl_reform: "tplxBioNightOwl",
  new_parent: "tplxBioNewParent",
  gym: "tplxBioGym",
  deadline: "tplxBioDeadline",
  light_sleeper: "tplxBioLightSleeper",
  shift_worker: "tplxBioShiftWorker",
  coffee_quitter: "tplxBioCoffee",
  phone_down: "tplxBioPhoneDown",
  calm_mind: "tplxBioCalmMind",
  nap_fan: "tplxBioNapFan",
  streak: "tplxBioStreak",
  jet_lag: "tplxBioJetLag",
  exam_season: "tplxBioExam",
  dreamer: "tplxBioDreamer",
  recipe_maker: "tplxBioRecipeMaker",
};

export function picksOf<Id extends string>(ids: readonly Id[], max: number): json.Reader<Id[]> {
  return json.map(json.goodRows(json.oneOf(ids)), (picks) => [...new Set(picks)].slice(0, max));
}

/** Null for anything but a list: an empty list says "no notes", null leaves the word to an older free text. */
export const asNoteIds = json.or(picksOf(RECIPE_NOTE_IDS, RECIPE_NOTE_PICK_MAX), null);
export const asPhraseIds = json.or(picksOf(REVIEW_PHRASE_IDS, REVIEW_PHRASE_PICK_MAX), []);
export const asBioId = json.or(json.oneOf(BIO_IDS), null);
export const asTitleTemplate = (value: unknown) => {
  const { id } = json.fieldsOf(value);
  return isTitleStyle(id) ? { id } : null;
};

export function isTitleStyle(value: unknown): value is TitleStyle {
  return RECIPE_TITLE_STYLES.some((style) => style === value);
}

export function togglePick<Id>(picks: readonly Id[], id: Id, max: number): Id[] {
  if (picks.includes(id)) return picks.filter((pick) => pick !== id);
  return picks.length >= max ? [...picks] : [...picks, id];
}
