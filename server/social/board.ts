import { meanGap, roundedMean, sum } from "@/lib/numbers/averages";
import { tenths } from "@/lib/numbers/tenths";
import { rankedNumber } from "@/lib/social/boardRules";
import type { GoodSleeper, SocialPeriod, SocialSort, Standing } from "@/lib/social/types";
import { WEEK_DAYS } from "@/lib/time/durations";

import { balanceOf } from "../ledger";
import { deviceBadgesOf } from "../wellness/libraries";
import { type Account, activeAccounts, type World } from "../world";
import { MONTH_DAYS, scoredDays, scoresWithin } from "./scores";
import { regardOf, seenBy, sharingOf, sleeperOf } from "./sleepers";

const BOARD_LENGTH = 100;
const SPARK_DAYS = 14;
/** On each side of an improvement. */
const LEAST_DAYS = 3;
const GOOD = { average: 80, days: 7, most: 10 };

type Entry = { account: Account; figures: Omit<Standing, "rank">; spark: number[] };

function entryOf(world: World, account: Account, length: number): Entry {
  const days = scoredDays(world, account);
  const scores = scoresWithin(days, length);
  const gain = meanGap(scores, scoresWithin(days, MONTH_DAYS, length), LEAST_DAYS);
  const figures = {
    total: sum(scores),
    average: roundedMean(scores) ?? 0,
    nightCount: scores.length,
    improvement: gain === null ? undefined : tenths(gain) || 0,
  };
  return { account, figures, spark: scoresWithin(days, SPARK_DAYS) };
}

function qualifies({ figures: { total, improvement } }: Entry, sort: SocialSort): boolean {
  return sort === "improved" ? improvement !== undefined : total > 0;
}

/**
 * Of a private sleeper others get the total and no more, so they are missing from the boards that rank by anything else
 * of their nights.
 */
export function boardOf(world: World, viewer: Account, period: SocialPeriod, sort: SocialSort) {
  const isOpen = (account: Account) => account === viewer || sharingOf(account).publicSleep;
  const isListed = ({ id }: Account) => period !== "following" || regardOf(viewer).follows.has(id);
  const ranked = activeAccounts(world)
    .filter((account) => account === viewer || isListed(account))
    .filter((account) => isOpen(account) || sort === "total" || sort === "sup")
    .map((account) => entryOf(world, account, period === "month" ? MONTH_DAYS : WEEK_DAYS))
    .map((entry) =>
      sort === "sup" ? { ...entry, figures: { ...entry.figures, total: balanceOf(entry.account) } } : entry,
    )
    .filter((entry) => qualifies(entry, sort))
    .sort((a, b) => rankedNumber(sort, b.figures) - rankedNumber(sort, a.figures) || b.figures.total - a.figures.total);

  const listed = ranked.filter(({ account }) => isListed(account));
  const own = ranked.find(({ account }) => account === viewer);
  return {
    participants: listed.length,
    rows: listed.slice(0, BOARD_LENGTH).map(({ account, figures, spark }, place) => ({
      ...seenBy(world, account, viewer),
      ...(isOpen(account) ? { ...figures, spark } : { total: figures.total, spark: null }),
      rank: place + 1,
      deviceBadges: deviceBadgesOf(world, account),
    })),
    // Among those whom one follows, it is the place that one would take.
    you: own ? { ...own.figures, rank: ranked.indexOf(own) + 1 } : null,
  };
}

export function goodSleepers(world: World, viewer: Account): GoodSleeper[] {
  return activeAccounts(world)
    .filter((account) => account !== viewer && sharingOf(account).publicSleep)
    .map((account) => {
      const { figures, spark } = entryOf(world, account, MONTH_DAYS);
      const following = regardOf(viewer).follows.has(account.id);
      return { ...sleeperOf(account), average: figures.average, days: figures.nightCount, spark, following };
    })
    .filter(({ average, days }) => average >= GOOD.average && days >= GOOD.days)
    .sort((a, b) => b.average - a.average || b.days - a.days)
    .slice(0, GOOD.most);
}
