/*
 * Answers the reading side of the sleep data: devices, episodes, one night's report and the
 * leaderboard. Nothing derived is stored; each call works it out afresh from the records in the
 * account's libraries. The personal views use every library whatever its status, while the
 * leaderboard counts only those with publicParticipation set.
 */
import { deriveSleepEpisodes, deriveSleepReport, recordingDate } from "@/lib/health/episodes";
import { extentOf, groupBySource, toInstant } from "@/lib/health/recordGroups";
import * as json from "@/lib/json/readers";
import { addCalendarDays } from "@/lib/time/dayKeys";
import { DAY } from "@/lib/time/durations";

import { checked, found } from "../body";
import type { Route } from "../http";
import { type Account, activeAccounts, nameOf, type World } from "../world";
import { deviceBadgesOf, librariesOf, type Library, qualifiedRecords } from "./libraries";

function daysOf(query: URLSearchParams): number {
  // A missing days parameter becomes Number(null), which is 0, and is refused like any value but 7
  // or 30.
  return checked(Number(query.get("days")), json.oneOf([7, 30]), "health_invalid_request");
}

const recordsOf = (account: Account) => librariesOf(account).flatMap(qualifiedRecords);

function devicesOf(library: Library) {
  return groupBySource(qualifiedRecords(library)).map((records) => {
    const { id, name, manufacturer, model } = records[0].source;
    const lastSeenAt = toInstant(extentOf(records).end);
    return { id, sourceName: name, manufacturer, model, provider: library.connection.provider, lastSeenAt };
  });
}

/** Only what came through a connection that takes part counts. */
function recordingDays(account: Account, first: string, last: string): number {
  const shared = librariesOf(account).filter(({ connection }) => connection.publicParticipation);
  const dates = deriveSleepEpisodes(shared.flatMap(qualifiedRecords))
    .filter(({ eligible, recordDate }) => eligible && recordDate >= first && recordDate <= last)
    .map(({ recordDate }) => recordDate);
  // A date counts once however many episodes it has, so a night and a nap on the same date make
  // one day.
  return new Set(dates).size;
}

function boardRows(world: World, window: number) {
  const today = recordingDate(world.now().toISOString(), 0);
  // Both ends count: a window of 7 runs from six days ago through today.
  const first = addCalendarDays(today, 1 - window);
  const counted = activeAccounts(world)
    .map((account) => ({ account, days: recordingDays(account, first, today) }))
    .filter(({ days }) => days > 0)
    .sort((a, b) => b.days - a.days);
  return counted.map(({ account, days }) => ({
    userId: account.id,
    rank: counted.findIndex((other) => other.days === days) + 1,
    displayName: nameOf(account),
    days,
    deviceBadges: deviceBadgesOf(world, account),
  }));
}

export const wellnessViewRoutes: Route[] = [
  {
    method: "GET",
    path: "/wellness/devices",
    answer: (_call, _world, account) => ({ devices: librariesOf(account).flatMap(devicesOf) }),
  },
  {
    method: "GET",
    path: "/wellness/sleep",
    answer({ query }, world, account) {
      const since = world.now().getTime() - daysOf(query) * DAY;
      // Filtering comes after the episodes are derived, so one that straddles the start of the
      // window is kept whole.
      const episodes = deriveSleepEpisodes(recordsOf(account)).filter(({ end }) => Date.parse(end) > since);
      return { episodes: episodes.reverse() };
    },
  },
  {
    method: "GET",
    path: "/wellness/sleep/report",
    answer({ query }, _world, account) {
      const report = found(deriveSleepReport(recordsOf(account), query.get("id") ?? ""), "health_report_not_found");
      // Stored vitals appear only while their source's start and end still match exactly. If later
      // records move either end, they drop out of the answer.
      const vitals = librariesOf(account)
        .flatMap((library) => library.vitals)
        .filter(({ sourceId, data }) =>
          report.sources.some(
            ({ source, start, end }) => source.id === sourceId && start === data.start && end === data.end,
          ),
        );
      return { report: { ...report, vitals } };
    },
  },
  {
    method: "GET",
    path: "/wellness/leaderboard",
    answer: ({ query }, world) => ({ rows: boardRows(world, daysOf(query)) }),
  },
];
