import { SUP_REWARDS } from "@/lib/challenge/rewardRules";
import * as json from "@/lib/json/readers";
import { roundedMean, sum } from "@/lib/numbers/averages";
import { BIO_IDS } from "@/lib/recipes/vocabulary";
import { asProfileTags, isProfileTag, PROFILE_TAG_MAX } from "@/lib/social/profileTags";
import { SOCIAL_PERIODS, SOCIAL_SORTS, type SocialProfile } from "@/lib/social/types";
import { WEEK_DAYS } from "@/lib/time/durations";

import { checked, found } from "../body";
import { Refusal, type Route } from "../http";
import { type Account, activeAccounts, type World } from "../world";
import { boardOf, goodSleepers } from "./board";
import { MONTH_DAYS, scoredDays, scoresWithin } from "./scores";
import { changeSharing, introOf, likeStateOf, regardOf, seenBy, sharesMethods, sharingOf } from "./sleepers";

const readTags = json.where(json.list(json.guarded(isProfileTag)), (tags) => tags.length <= PROFILE_TAG_MAX);
const readSharing = json.object({ publicSleep: json.boolean, publicMethods: json.optional(json.boolean) });

function sleeperWith(world: World, id: string | undefined): Account {
  return found(activeAccounts(world).find((account) => account.id === id));
}

function figuresOf(world: World, account: Account): Pick<SocialProfile, "stats" | "trend"> {
  const days = scoredDays(world, account).filter(({ ago }) => ago < MONTH_DAYS);
  const scores = days.map(({ score }) => score);
  const weekTotal = sum(scoresWithin(days, WEEK_DAYS));
  return {
    stats: { weekTotal, monthTotal: sum(scores), average: roundedMean(scores), nights: scores.length },
    trend: days.map(({ day, score }) => ({ day, score })),
  };
}

/** One's own profile shows the figures as others see them. */
function profileOf(world: World, account: Account, viewer: Account): SocialProfile {
  const self = account === viewer;
  const added = world.hooks.map((hooks) => hooks.profileAsked?.(world, account));
  const methods = added.find((part) => part?.methods)?.methods ?? { using: null, worked: [] };
  return {
    profile: { ...seenBy(world, account, viewer), ...introOf(account), self },
    ...(sharingOf(account).publicSleep ? figuresOf(world, account) : { stats: null, trend: [] }),
    recipes: added.find((part) => part?.recipes)?.recipes ?? null,
    methods: self || sharesMethods(account) ? methods : null,
  };
}

function regardRoutes(kind: "likes" | "follows"): Route[] {
  return (["PUT", "DELETE"] as const).map((method) => ({
    method,
    path: `/social/${kind}/:id`,
    open: false,
    answer({ params }, world, viewer) {
      const other = sleeperWith(world, params.id);
      if (other === viewer) throw new Refusal(400, "own_profile");
      const ids = regardOf(viewer)[kind];
      if (method === "PUT") ids.add(other.id);
      else ids.delete(other.id);
      return kind === "likes" ? likeStateOf(world, other, viewer) : { following: ids.has(other.id) };
    },
  }));
}

export const socialRoutes: Route[] = [
  {
    method: "GET",
    path: "/social/board",
    answer({ query }, world, account) {
      const period = checked(query.get("period"), json.oneOf(SOCIAL_PERIODS));
      return boardOf(world, account, period, checked(query.get("sort"), json.oneOf(SOCIAL_SORTS)));
    },
  },
  {
    method: "GET",
    path: "/social/good-sleepers",
    answer: (_call, world, account) => ({ sleepers: goodSleepers(world, account) }),
  },
  {
    method: "GET",
    path: "/social/users/:id",
    answer: ({ params }, world, account) => profileOf(world, sleeperWith(world, params.id), account),
  },
  {
    method: "PUT",
    path: "/social/profile",
    answer({ body }, _world, account) {
      const intro = introOf(account);
      const bio = body.bio === undefined ? intro.bio : checked(body.bio, json.nullable(json.oneOf(BIO_IDS)));
      const tags = asProfileTags(checked(body.tags ?? intro.tags, readTags));
      return Object.assign(intro, { bio, tags });
    },
  },
  ...regardRoutes("likes"),
  ...regardRoutes("follows"),
  { method: "GET", path: "/social/settings", answer: (_call, _world, account) => sharingOf(account) },
  {
    method: "PUT",
    path: "/social/settings",
    answer({ body }, world, account) {
      const paid = changeSharing(world, account, checked(body, readSharing));
      return { ...sharingOf(account), rewarded: paid ? SUP_REWARDS.public_profile : undefined };
    },
  },
];
