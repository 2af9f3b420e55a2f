import { type Answer, QUESTION_IDS, type QuestionId } from "@/lib/habits/questions";
import { type Finding, MIN_GROUP, type Population, WINDOW_DAYS } from "@/lib/insights/population";
import * as json from "@/lib/json/readers";
import { mean } from "@/lib/numbers/averages";
import { addCalendarDays, type DayKey, isTimeZone, localDateKey } from "@/lib/time/dayKeys";

import { bestNightByDay } from "./accountNights";
import { checked } from "./body";
import { dayHasCome } from "./clock";
import type { Route } from "./http";
import { perAccount } from "./perAccount";
import { type Account, activeAccounts, type World } from "./world";

type Answers = Partial<Record<QuestionId, Answer>>;
/** A morning's answers with the score of the night before it. */
type Morning = { account: Account; answers: Answers; score: number | undefined };

/** The answers that an account has shared, by day. */
export const sharedCheckins = perAccount(() => new Map<DayKey, Answers>());

const readCheckin = json.object({
  day: json.dayKey,
  timeZone: json.guarded(isTimeZone),
  rating: json.nullable(json.between(1, 5, json.integer)),
  energy: json.nullable(json.oneOf(["high", "ok", "low"])),
  answers: json.goodEntries(json.oneOf<Answer>(["yes", "no"]), json.oneOf(QUESTION_IDS)),
  optIn: json.where(json.boolean, (agreed) => agreed),
});

function morningsOf(world: World, account: Account): Morning[] {
  const shared = [...sharedCheckins(account)];
  const today = localDateKey(world.now().getTime(), account.timeZone);
  if (shared.length === 0 || today === null) return [];
  const first = addCalendarDays(today, 1 - WINDOW_DAYS);
  const nights = bestNightByDay(account);
  return shared
    .filter(([day]) => day >= first)
    .map(([day, answers]) => ({ account, answers, score: nights.get(day)?.score }));
}

const peopleIn = (mornings: readonly Morning[]) => new Set(mornings.map(({ account }) => account)).size;

/** No figure is given out of a group so small that it could tell about one person. */
function findingOn(id: QuestionId, mornings: readonly Morning[]): Finding {
  const group = (answer: Answer) => mornings.filter(({ answers, score }) => answers[id] === answer && score);
  const average = (group: Morning[]) => mean(group.flatMap(({ score }) => score ?? [])) ?? 0;
  const [yes, no] = [group("yes"), group("no")];
  const enough = Math.min(peopleIn(yes), peopleIn(no)) >= MIN_GROUP;
  return { id, delta: enough ? Math.round(average(yes) - average(no)) : null, people: peopleIn([...yes, ...no]) };
}

export const insightRoutes: Route[] = [
  {
    method: "POST",
    path: "/insights/checkins",
    answer({ body }, world, account) {
      const { day, answers } = checked(
        body,
        json.where(readCheckin, (checkin) => dayHasCome(world, checkin.day)),
      );
      sharedCheckins(account).set(day, answers);
      return {};
    },
  },
  {
    method: "DELETE",
    path: "/insights/me",
    answer(_request, _world, account) {
      sharedCheckins(account).clear();
      return {};
    },
  },
  {
    method: "GET",
    path: "/insights/population",
    answer(_request, world): Population {
      const mornings = activeAccounts(world).flatMap((account) => morningsOf(world, account));
      return {
        minGroup: MIN_GROUP,
        windowDays: WINDOW_DAYS,
        people: peopleIn(mornings),
        checkins: mornings.length,
        findings: QUESTION_IDS.map((id) => findingOn(id, mornings)).filter(({ people }) => people > 0),
      };
    },
  },
];
