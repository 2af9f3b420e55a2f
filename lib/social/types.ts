import type { IpId } from "@/lib/companion/collectibles";
import type { DeviceBadge } from "@/lib/health/deviceBadge";
import type { BuddyId } from "@/lib/night/types";
import type { ReportFeeling } from "@/lib/recipes/reports";
import type { BioId, PhraseId } from "@/lib/recipes/vocabulary";
import type { DayKey } from "@/lib/time/dayKeys";

import type { ProfileTag } from "./profileTags";

export const SOCIAL_PERIODS = ["week", "month", "following"] as const;
export type SocialPeriod = (typeof SOCIAL_PERIODS)[number];

export const SOCIAL_SORTS = ["total", "average", "improved", "sup"] as const;
export type SocialSort = (typeof SOCIAL_SORTS)[number];

/** What everybody may see of a person. */
export type Sleeper = { id: string; displayName: string; buddyId: BuddyId | null; companion: IpId | null };

export type LikeState = { liked: boolean; likes: number };

export type Standing = {
  rank: number;
  /** On the SUP board, the SUP points. */
  total: number;
  average: number;
  nightCount: number;
  improvement?: number;
};

export type SocialRow = Sleeper &
  Standing &
  LikeState & { following: boolean; public: boolean; spark: number[] | null; deviceBadges?: DeviceBadge[] };

export type SocialBoardData = { period: SocialPeriod; participants: number; rows: SocialRow[]; you: Standing | null };

export type GoodSleeper = Sleeper & { average: number; days: number; spark: number[]; following: boolean };

export type SleeperProfile = Sleeper &
  LikeState & { public: boolean; self: boolean; following: boolean; bio: BioId | null; tags: ProfileTag[] };

export type SocialStats = { weekTotal: number; monthTotal: number; average: number | null; nights: number };

export type TrendPoint = { day: DayKey; score: number };

export type RecipeComment = {
  id: string;
  recipeId: string;
  recipeTitle: string;
  body: string;
  phrases: PhraseId[];
  feeling: ReportFeeling | null;
  author: { displayName: string; buddyId: BuddyId | null };
  createdAt: string;
};

export type RecipeActivity = {
  count: number;
  adopters: number;
  comments: number;
  helped: number;
  recent: RecipeComment[];
};

export type SleeperMethodsData = {
  using: { recipeId: string; adoptedAt: string; testing: boolean } | null;
  worked: { recipeId: string; delta: number; source: "trial" | "adoption" }[];
};

export type SocialProfile = {
  profile: SleeperProfile;
  stats: SocialStats | null;
  trend: TrendPoint[];
  recipes: RecipeActivity | null;
  methods: SleeperMethodsData | null;
};

export type SharingSettings = { publicSleep: boolean; publicMethods: boolean };

/** A field that is left out stays as it is. */
export type ProfileUpdate = { bio?: BioId | null; tags?: readonly ProfileTag[] };
