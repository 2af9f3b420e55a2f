import { roundedMean, sum } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";
import type {
  RecipeActivity,
  SleeperMethodsData,
  SocialBoardData,
  SocialPeriod,
  SocialProfile,
  SocialRow,
  SocialSort,
  TrendPoint,
} from "@/lib/social/types";
import { addCalendarDays, dayStamp } from "@/lib/time/dayKeys";

import { DEMO_RECIPES, demoReports } from "./demoRecipes";
import { DEMO_SLEEPERS, type DemoSleeper, wobble } from "./demoSleepers";
import { DEMO_ENABLED } from "./demoSwitch";

function seenAs({ who, likes, followed, public: isPublic }: DemoSleeper) {
  return { ...who, likes, public: isPublic, liked: followed, following: followed };
}

function demoRow(sleeper: DemoSleeper, month: boolean, sort: SocialSort) {
  const { who, avg, nights, sup } = sleeper;
  const factor = month ? 4 : 1;
  const nightCount = Math.min(month ? 30 : 7, nights * factor);
  return {
    ...seenAs(sleeper),
    nightCount,
    average: avg,
    total: sort === "sup" ? Math.round(sup * (month ? 3.4 : 1)) : avg * nightCount + wobble(who.id, factor, 6),
    improvement: Math.max(1, Math.round((95 - avg) / 2) + wobble(who.id, 1, 4)),
    spark: sleeper.public ? Array.from({ length: 14 }, (_, day) => avg + wobble(who.id, day + 2, 6)) : null,
  };
}

export function demoSocialBoard(
  period: SocialPeriod,
  sort: SocialSort = "total",
): Pick<SocialBoardData, "rows" | "you"> {
  const month = period === "month";
  const rows: SocialRow[] = DEMO_SLEEPERS.filter(({ followed }) => followed || period !== "following")
    .map((sleeper) => demoRow(sleeper, month, sort))
    .sort((a, b) => {
      if (sort === "average") return b.average - a.average || b.nightCount - a.nightCount;
      return sort === "improved" ? b.improvement - a.improvement || b.average - a.average : b.total - a.total;
    })
    .map((row, place) => ({ ...row, rank: place + 1 }));
  const own = month ? { sup: 410, score: 1490 } : { sup: 120, score: 402 };
  const total = sort === "sup" ? own.sup : own.score;
  return { rows, you: { rank: rows.length + 3, total, average: Math.round(total / 5), nightCount: 5, improvement: 6 } };
}

function demoTrend({ who: { id }, avg }: DemoSleeper): TrendPoint[] {
  const today = dayStamp(Date.now());
  return Array.from({ length: 30 }, (_, place) => addCalendarDays(today, place - 29))
    .filter((_, place) => wobble(id, place, 5) !== 5)
    .map((day, place) => ({ day, score: clamp(avg + wobble(id, place, 7), 50, 99) }));
}

function demoActivity(id: string): RecipeActivity {
  const own = DEMO_RECIPES.filter(({ author }) => author.id === id);
  const recent = own
    .flatMap((recipe) =>
      demoReports(recipe.id).map((report) => ({ ...report, recipeId: recipe.id, recipeTitle: recipe.title ?? "" })),
    )
    .filter(({ phrases, feeling }) => phrases.length > 0 || feeling !== null)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  return {
    count: own.length,
    adopters: sum(own.map(({ adopters }) => adopters)),
    comments: sum(own.map(({ reports }) => reports)),
    helped: own[0] ? Math.max(1, Math.round(own[0].adopters / 3)) : 0,
    recent: recent.slice(0, 8),
  };
}

function demoMethods(id: string): SleeperMethodsData {
  const [using, worked = using] = DEMO_RECIPES.filter(({ author }) => author.id !== id);
  return {
    using: using ? { recipeId: using.id, adoptedAt: new Date().toISOString(), testing: false } : null,
    worked: worked ? [{ recipeId: worked.id, delta: 6 + Math.abs(wobble(id, 2, 4)), source: "trial" }] : [],
  };
}

export function demoProfile(id: string): SocialProfile | null {
  const sleeper: DemoSleeper | undefined = DEMO_SLEEPERS.find(({ who }) => who.id === id);
  if (!DEMO_ENABLED || !sleeper) return null;
  const shown = { profile: { ...seenAs(sleeper), self: false, bio: sleeper.bio, tags: [] }, recipes: demoActivity(id) };
  if (!sleeper.public) return { ...shown, stats: null, trend: [], methods: null };
  const trend = demoTrend(sleeper);
  const weekTotal = sleeper.avg * sleeper.nights;
  const average = roundedMean(trend.map(({ score }) => score));
  const stats = { weekTotal, monthTotal: weekTotal * 4, nights: trend.length, average };
  return { ...shown, stats, trend, methods: demoMethods(id) };
}
