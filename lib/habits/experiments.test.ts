import { testNight } from "@/testing/testNight";

import {
  emptyExperiments,
  type Experiments,
  pendingCheckIn,
  recordAdherence,
  settleExperiments,
  startExperiment,
  startRecipeTrial,
  stopRunning,
} from "./experiments";
import { parseExperiments } from "./storedExperiments";
import { trialChanges } from "./trialChanges";

const may = (day: number) => `2024-05-${String(day).padStart(2, "0")}`;
const nights = Object.entries({ 3: 20, 4: 70, 9: 71, 10: 71, 11: 80, 12: 40, 13: 81, 17: 82 }).map(([day, score]) =>
  testNight(new Date(2024, 4, Number(day), 7).toISOString(), { score }),
);
const keptOn = (log: Experiments, ...days: number[]) =>
  days.reduce((next, day) => recordAdherence(next, may(day), "yes"), log);
const started = startExperiment(emptyExperiments(), "phoneAway", may(10));
const trial = startRecipeTrial(emptyExperiments(), { id: "a", title: "A" }, may(10));

test("sets the nights that were kept to against the week before, once the last is answered", () => {
  const log = recordAdherence(keptOn(started, 10, 11, 13, 14, 18), may(12), "no");
  expect(pendingCheckIn(log, may(17))).toEqual({ kind: "habit", id: "phoneAway", night: 7 });
  expect(settleExperiments(log, nights, may(17))).toBe(log);
  expect(settleExperiments(keptOn(log, 17), nights, may(17))).toMatchObject({
    active: null,
    history: [{ baseline: 71, during: 81, delta: 10, adhered: 4, nights: 4 }],
  });
  expect(settleExperiments(log, nights, may(18)).history).toMatchObject([{ delta: null, adhered: 3 }]);
});

test.each<[string, Experiments, string[]]>([
  ["an answer", keptOn(trial, 11), ["answer a"]],
  ["its end", settleExperiments(trial, nights, may(18)), ["finish a"]],
  ["another trial", startRecipeTrial(stopRunning(trial), { id: "b", title: "B" }, may(11)), ["stop a", "start b"]],
  ["a refused start", startExperiment(trial, "coolRoom", may(11)), []],
])("tells the server of %s", (_, after, told) => {
  expect(trialChanges(trial, after).map(({ kind, recipeId }) => `${kind} ${recipeId}`)).toEqual(told);
});

test("keeps what is usable of a stored record, and one run only", () => {
  const history = [
    { id: "unknown", start: may(1) },
    { id: "coolRoom", start: may(1), step: "kept" },
  ];
  expect(parseExperiments(JSON.stringify({ ...trial, active: started.active, history }))).toMatchObject({
    active: started.active,
    trial: null,
    history: [history[1]],
  });
});
