import * as json from "@/lib/json/readers";
import type { BuddyId } from "@/lib/night/types";
import { type BreathingRhythm, PLAN_ITEM_IDS, type PlanItem } from "@/lib/plan/bedtimePlan";
import { clampMix, type Mix } from "@/lib/sound/mix";

import { asNoteIds, asTitleTemplate, type NoteId, RECIPE_TAGS, type RecipeTag, type TitleStyle } from "./vocabulary";

/** In SUP. */
export const RECIPE_TIP_AMOUNTS = [5, 10, 20] as const;
/** After so many nights a user may tip, and the author is rewarded. */
export const THANKS_NIGHTS = 3;

const STATUSES = ["published", "pending", "rejected", "hidden"] as const;
const TRUSTS = ["verified", "author", "new"] as const;

/** What a published recipe and a draft have in common. */
export type Routine = { items: PlanItem[]; breathing: BreathingRhythm | null; sound: Mix | null; tags: RecipeTag[] };

export type RecipeWords = {
  name?: string | null;
  titleTpl?: { id: TitleStyle } | null;
  noteTpl?: NoteId[] | null;
  /** Free texts of older recipes. */
  title?: string;
  note?: string;
};

export type RecipeAuthor = {
  id: string;
  displayName: string;
  buddyId: BuddyId | null;
  tags?: string[];
  /** The average score of 30 days, when the author shares it. */
  avg30?: number | null;
};

export type Recipe = Routine &
  RecipeWords & {
    id: string;
    generated: boolean;
    status: (typeof STATUSES)[number];
    author: RecipeAuthor;
    mine: boolean;
    adopters: number;
    reports: number;
    /** How the adopters' scores changed; null while that is still measured. */
    avgDelta: number | null;
    adopted: boolean;
    /** A life plan as its author sent it; `asLifePlan` reads it. */
    life?: unknown;
    createdAt: string;
    trust?: (typeof TRUSTS)[number];
    backed?: boolean;
    authorTest?: { nights: number; delta: number | null };
    trials?: { finished: number; avgDelta: number | null };
    you?: { nights: number; delta: number | null; tipped: number | null };
    earned?: { tips: number; rewards: number };
  };

const maybe = <T>(read: json.Reader<T>) => json.or(read, undefined);
const figure = json.or(json.number, null);
const tally = json.or(json.count, 0);
/** A step at bedtime, or no pause between two breaths. */
const zero = json.optional(json.number, 0);

export const readBuddyId = json.or(json.oneOf<BuddyId>(["rudu", "radad"]), null);

export const readRecipe = json.object<Recipe>({
  id: json.string,
  name: json.or(json.string, null),
  titleTpl: asTitleTemplate,
  title: maybe(json.string),
  noteTpl: asNoteIds,
  note: maybe(json.string),
  // Newer versions of the app may know more steps and tags.
  items: json.goodRows(json.object<PlanItem>({ id: json.oneOf(PLAN_ITEM_IDS), offset: zero })),
  breathing: json.nullable(json.object({ inhale: json.number, hold: zero, exhale: json.number, minutes: json.number })),
  sound: json.nullable(clampMix),
  tags: json.rows(json.oneOf(RECIPE_TAGS)),
  generated: json.flag,
  status: json.oneOf(STATUSES),
  author: json.object<RecipeAuthor>({
    id: json.string,
    displayName: json.string,
    buddyId: readBuddyId,
    tags: maybe(json.goodRows(json.string)),
    avg30: figure,
  }),
  mine: json.flag,
  adopters: tally,
  reports: tally,
  avgDelta: figure,
  adopted: json.flag,
  life: json.unknown,
  createdAt: json.instant,
  trust: maybe(json.oneOf(TRUSTS)),
  backed: json.flag,
  authorTest: maybe(json.object({ nights: tally, delta: figure })),
  trials: maybe(json.object({ finished: tally, avgDelta: figure })),
  you: maybe(json.object({ nights: tally, delta: figure, tipped: figure })),
  earned: maybe(json.object({ tips: tally, rewards: tally })),
});
