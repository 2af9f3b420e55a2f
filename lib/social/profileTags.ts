import type { TranslationKey } from "@/i18n/translate";
import * as json from "@/lib/json/readers";
import { picksOf, togglePick } from "@/lib/recipes/vocabulary";

export const PROFILE_TAG_MAX = 5;

// prettier-ignore
export const PROFILE_TAG_GROUPS = {
  identity: ["artist", "engineer", "designer", "student", "creator", "founder", "nurse_doctor", "parent", "gamer", "athlete"],
  goal: ["slow_onset", "night_waking", "daytime_tired", "irregular", "beauty", "focus", "immunity", "less_caffeine", "early_bird", "shift_work"],
} as const;

/** Still valid, but offered only to those who have them. */
const LEGACY_PROFILE_TAGS = ["lose_fat", "gain_muscle"] as const;

const PROFILE_TAGS = [...PROFILE_TAG_GROUPS.identity, ...PROFILE_TAG_GROUPS.goal, ...LEGACY_PROFILE_TAGS];

export type ProfileTag = (typeof PROFILE_TAGS)[number];
export type ProfileTagGroup = keyof typeof PROFILE_TAG_GROUPS;

export const PROFILE_TAG_INFO: Record<ProfileTag, { emoji: string; label: TranslationKey }> = {
  artist: { emoji: "🎨", label: "rcfxTagArtist" },
  engineer: { emoji: "💻", label: "rcfxTagEngineer" },
  designer: { emoji: "✏️", label: "rcfxTagDesigner" },
  student: { emoji: "📚", label: "rcfxTagStudent" },
  creator: { emoji: "🎬", label: "rcfxTagCreator" },
  founder: { emoji: "🚀", label: "rcfxTagFounder" },
  nurse_doctor: { emoji: "🩺", label: "rcfxTagNurseDoctor" },
  parent: { emoji: "🍼", label: "rcfxTagParent" },
  gamer: { emoji: "🎮", label: "rcfxTagGamer" },
  athlete: { emoji: "🏃", label: "rcfxTagAthlete" },
  slow_onset: { emoji: "🐑", label: "lsgxSlowOnset" },
  night_waking: { emoji: "🌗", label: "lsgxNightWaking" },
  daytime_tired: { emoji: "🥱", label: "lsgxDaytimeTired" },
  irregular: { emoji: "🔀", label: "lsgxIrregular" },
  beauty: { emoji: "✨", label: "rcfxTagBeauty" },
  focus: { emoji: "🎯", label: "rcfxTagFocus" },
  immunity: { emoji: "🛡️", label: "rcfxTagImmunity" },
  less_caffeine: { emoji: "☕", label: "rcfxTagLessCaffeine" },
  early_bird: { emoji: "🌅", label: "rcfxTagEarlyBird" },
  shift_work: { emoji: "🌙", label: "rcfxTagShiftWork" },
  lose_fat: { emoji: "🔥", label: "rcfxTagLoseFat" },
  gain_muscle: { emoji: "💪", label: "rcfxTagGainMuscle" },
};

export function isProfileTag(value: unknown): value is ProfileTag {
  return PROFILE_TAGS.some((tag) => tag === value);
}

export const asProfileTags = json.or(picksOf(PROFILE_TAGS, PROFILE_TAG_MAX), []);

export function offeredProfileTags(group: ProfileTagGroup, current: readonly ProfileTag[]): ProfileTag[] {
  const legacy = group === "goal" ? LEGACY_PROFILE_TAGS.filter((tag) => current.includes(tag)) : [];
  return [...PROFILE_TAG_GROUPS[group], ...legacy];
}

export function toggleProfileTag(current: readonly ProfileTag[], tag: ProfileTag): ProfileTag[] {
  return togglePick(current, tag, PROFILE_TAG_MAX);
}

export function profileTagText(tag: ProfileTag, t: (key: TranslationKey) => string): string {
  const { emoji, label } = PROFILE_TAG_INFO[tag];
  return `${emoji} ${t(label)}`;
}
