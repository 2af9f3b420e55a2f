import {
  asLifePlan,
  firstBlock,
  LIFE_SLEEP_GOALS,
  type LifeBlockKind,
  type LifeGoal,
  type LifePlan,
} from "@/lib/life/lifePlan";
import { sum } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";
import { hasStep } from "@/lib/plan/bedtimePlan";
import type { ProfileTag } from "@/lib/social/profileTags";
import { hhmm, minutesOf, wrapMinutes } from "@/lib/time/clockTime";

import { isSleepGoalTag, recipeServes } from "./categories";
import type { NightPattern } from "./nightPattern";
import type { Recipe } from "./recipe";
import { titleMinutes } from "./wording";

const BASE_SCORE = 50;
const HIGH_SCORE = 70;
const SHOWN_REASONS = 3;
const BEDTIME_CLOSE_MIN = 45;
const BEDTIME_FAR_MIN = 120;
const LONG_ROUTINE_MIN = 75;
const EARLY_WAKE = 390;
const PROVEN_DELTA = 3;

const FIT_WEIGHTS = {
  sleep_match: 20,
  life_goal: 15,
  life_goal_other: -10,
  shared_goal: 15,
  same_identity: 10,
  fights_latency: 15,
  misses_latency: -10,
  helps_restless: 10,
  helps_short: 10,
  bedtime_close: 10,
  bedtime_far: -15,
  too_long: -10,
  less_caffeine: 10,
  early_bird: 8,
  screen: 8,
  proven: 5,
} as const;

// prettier-ignore
const FIT_GOAL_TAGS: readonly ProfileTag[] = [
  ...LIFE_SLEEP_GOALS, "lose_fat", "gain_muscle", "beauty", "focus", "immunity", "less_caffeine", "early_bird", "shift_work",
];
const LIFE_GOAL_TAGS: Partial<Record<ProfileTag, LifeGoal>> = {
  lose_fat: "lose_fat",
  gain_muscle: "gain_muscle",
  focus: "focus",
  beauty: "skin",
};
const BUSY_TAGS: readonly ProfileTag[] = ["parent", "nurse_doctor", "founder", "shift_work"];
const SCREEN_TAGS: readonly ProfileTag[] = ["engineer", "designer", "gamer", "creator", "student"];

const VERDICTS = { high: "adopt", medium: "try", low: "skip" } as const;

export type FitProfile = { tags: readonly ProfileTag[]; pattern: NightPattern | null; bedtime?: number | null };
export type FitReason = { id: keyof typeof FIT_WEIGHTS; good: boolean; value?: string };
export type RecipeFit = {
  score: number;
  level: keyof typeof VERDICTS;
  verdict: (typeof VERDICTS)[keyof typeof VERDICTS];
  /** Strongest first. */
  reasons: FitReason[];
  basis: { nights: boolean };
};

type Candidate = Omit<Recipe, "life"> & { life: LifePlan | null };
type Rule = (profile: FitProfile, recipe: Candidate) => (FitReason | false | undefined)[];

const reason = (id: FitReason["id"], value?: string): FitReason => ({ id, good: FIT_WEIGHTS[id] > 0, value });

const hasBlock = ({ life }: Candidate, ...kinds: LifeBlockKind[]) =>
  life?.blocks.some(({ kind }) => kinds.includes(kind)) ?? false;

const byGoals: Rule = ({ tags }, recipe) => {
  const { life, author } = recipe;
  const sleepGoals = tags.filter(isSleepGoalTag);
  const served = sleepGoals.find((goal) => recipeServes(recipe, goal));
  const aimedAt = tags.find((tag) => life && LIFE_GOAL_TAGS[tag] === life.goal);
  const hasOwnAim = tags.some((tag) => tag in LIFE_GOAL_TAGS) || (Boolean(life?.sleepGoal) && sleepGoals.length > 0);
  const shared = tags.filter((tag) => author.tags?.includes(tag));
  const goal = shared.find((tag) => FIT_GOAL_TAGS.includes(tag) && tag !== served && tag !== aimedAt);
  const identity = shared.find((tag) => !FIT_GOAL_TAGS.includes(tag));
  return [
    served && reason("sleep_match", served),
    aimedAt && reason("life_goal", aimedAt),
    life !== null && !aimedAt && !served && hasOwnAim && reason("life_goal_other"),
    goal && reason("shared_goal", goal),
    identity && reason("same_identity", identity),
  ];
};

const byNights: Rule = ({ pattern }, recipe) => {
  const { sound, tags } = recipe;
  const calms = hasStep(recipe, "breathe") || hasStep(recipe, "phone") || sound !== null;
  const wrapsUp =
    hasBlock(recipe, "caffeine_cutoff", "winddown") || tags.includes("night_owl") || hasStep(recipe, "dim");
  const covers = sound !== null || tags.includes("light_sleeper");
  return [
    pattern?.issue === "latency" && reason(calms ? "fights_latency" : "misses_latency"),
    pattern?.issue === "short" && wrapsUp && reason("helps_short"),
    pattern?.issue === "restless" && covers && reason("helps_restless"),
  ];
};

const byBedtime: Rule = ({ bedtime, pattern }, { life, items }) => {
  const own = bedtime ?? pattern?.bedtime ?? null;
  const windDown = minutesOf(life && firstBlock(life, "winddown")?.time);
  if (own === null || windDown === null) return [];
  const theirs = Math.round(windDown + titleMinutes(items));
  const apart = Math.min(wrapMinutes(theirs - own), wrapMinutes(own - theirs));
  return [
    apart <= BEDTIME_CLOSE_MIN && reason("bedtime_close", hhmm(theirs)),
    apart > BEDTIME_FAR_MIN && reason("bedtime_far", hhmm(theirs)),
  ];
};

const byDays: Rule = ({ tags }, recipe) => {
  const busy = BUSY_TAGS.find((tag) => tags.includes(tag));
  const onScreens = SCREEN_TAGS.find((tag) => tags.includes(tag));
  const wake = recipe.life ? firstBlock(recipe.life, "wake")?.time : undefined;
  return [
    busy && titleMinutes(recipe.items) >= LONG_ROUTINE_MIN && reason("too_long", busy),
    tags.includes("less_caffeine") && hasBlock(recipe, "caffeine_cutoff", "tea_cutoff") && reason("less_caffeine"),
    tags.includes("early_bird") && (minutesOf(wake) ?? Infinity) <= EARLY_WAKE && reason("early_bird", wake),
    onScreens && (hasStep(recipe, "phone") || recipe.tags.includes("screen")) && reason("screen", onScreens),
  ];
};

const byOutcome: Rule = (_profile, { avgDelta }) => [
  avgDelta !== null && avgDelta >= PROVEN_DELTA && reason("proven", String(avgDelta)),
];

/** Reasons of the same strength keep this order. */
const RULES = [byGoals, byNights, byBedtime, byDays, byOutcome];

function levelOf(score: number): RecipeFit["level"] {
  if (score >= HIGH_SCORE) return "high";
  return score >= BASE_SCORE ? "medium" : "low";
}

export function recipeFit(profile: FitProfile, recipe: Recipe): RecipeFit {
  const candidate = { ...recipe, life: asLifePlan(recipe.life) };
  const found = RULES.flatMap((rule) => rule(profile, candidate)).flatMap((each) => each || []);
  const score = clamp(BASE_SCORE + sum(found.map(({ id }) => FIT_WEIGHTS[id])), 0, 100);
  const level = levelOf(score);
  const reasons = found.sort((a, b) => Math.abs(FIT_WEIGHTS[b.id]) - Math.abs(FIT_WEIGHTS[a.id]));
  return {
    score,
    level,
    verdict: VERDICTS[level],
    reasons: reasons.slice(0, SHOWN_REASONS),
    basis: { nights: profile.pattern !== null },
  };
}

/** Best fit first, and among equals the more tried. */
export function orderByFit(
  recipes: readonly Recipe[],
  profile: FitProfile,
  bonus: (recipe: Recipe) => number = () => 0,
): Recipe[] {
  return recipes
    .map((recipe) => ({ recipe, score: recipeFit(profile, recipe).score + bonus(recipe) }))
    .sort((a, b) => b.score - a.score || b.recipe.adopters - a.recipe.adopters)
    .map(({ recipe }) => recipe);
}
