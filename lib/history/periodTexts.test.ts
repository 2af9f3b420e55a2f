import { formatDate } from "@/i18n/format";
import { translate } from "@/i18n/translate";
import { formatHm } from "@/lib/night/nightTimes";
import type { PeriodFinding } from "@/lib/reviews/periodAnalysis";
import { recordPeriod } from "@/lib/reviews/periods";
import { MINUTE } from "@/lib/time/durations";

import { periodFindingBody, periodLabel } from "./periodTexts";

const formats = { t: translate, formatDate, hm: (minutes: number | null) => formatHm((minutes ?? 0) * MINUTE).label };

test.each<[PeriodFinding, string]>([
  [
    { id: "versus", tone: "watch", scoreDelta: -5, sleepDeltaMin: 40 },
    "Average score 5 points lower than the period before. Average sleep 0h 40m longer.",
  ],
  [{ id: "versus", tone: "info", scoreDelta: null, sleepDeltaMin: -10 }, "Average sleep about the same."],
  [{ id: "trend", tone: "info", delta: -1, nights: 6 }, "Scores held steady across the period (6 scored nights)."],
  [
    { id: "trend", tone: "watch", delta: -2, nights: 4 },
    "Scores fell 2 points from the first half of the period to the second (4 scored nights).",
  ],
])("%j is put into words", (finding, body) => {
  expect(periodFindingBody(finding, formats)).toBe(body);
});

test.each([
  ["2026-01-01T12:00", "Dec 29 – Jan 4"],
  ["2026-03-25T12:00", "Mar 23 – Mar 29"],
])("the week around %s ends on its Sunday", (now, label) => {
  expect(periodLabel("week", recordPeriod("week", 0, new Date(now)), formats)).toBe(label);
});
