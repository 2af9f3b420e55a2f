import * as json from "@/lib/json/readers";

import {
  emptyExperiments,
  EXPERIMENT_HISTORY_MAX,
  EXPERIMENT_IDS,
  type ExperimentResult,
  type Experiments,
} from "./experiments";

const id = json.oneOf(EXPERIMENT_IDS);
const recipe = { recipeId: json.string, title: json.string };
const run = { start: json.dayForm, adherence: json.or(json.goodEntries(json.oneOf(["yes", "no"]), json.dayForm), {}) };
const score = json.or(json.number, null);
const tally = json.or(json.count, 0);
const outcome = { start: json.string, delta: score, baseline: score, during: score, adhered: tally, nights: tally };
const step = json.or(json.oneOf(["kept", "removed"]), undefined);

function results<T>(read: json.Reader<T>): json.Reader<T[]> {
  return json.map(json.rows(read), (rows) => rows.slice(0, EXPERIMENT_HISTORY_MAX));
}

const readExperiments = json.object<Experiments>({
  active: json.or(json.object({ id, ...run }), null),
  history: results(json.object<ExperimentResult>({ id, ...outcome, step })),
  trial: json.or(json.object({ ...recipe, ...run }), null),
  trials: results(json.object({ ...recipe, ...outcome })),
});

export function parseExperiments(text: string | null): Experiments {
  const log = json.parseOr(text, readExperiments, emptyExperiments());
  return log.active ? { ...log, trial: null } : log;
}
