import { type Experiments, startRecipeTrial, stopRunning } from "@/lib/habits/experiments";
import { experimentsStore } from "@/lib/habits/useExperiments";
import { aiPlan } from "@/lib/plan/bedtimePlan";
import { savePlan } from "@/lib/plan/planStore";

import { stillNewest } from "./newestWins";

jest.mock("expo-router", () => ({}));
jest.mock("@/lib/night/app", () => ({}));

const CALM = { screen: false, caffeine: false, alcohol: false, tired: false, snore: false, irregular: false };
const change = (edit: (log: Experiments) => Experiments) => experimentsStore.update("mina", edit);
const test7 = (id: string) => change((log) => startRecipeTrial(stopRunning(log), { id, title: id }, "2026-03-04"));

test.each<[string, () => Promise<unknown>, boolean]>([
  ["nothing", async () => undefined, true],
  ["ended the test", () => change(stopRunning), true],
  ["saved another plan", () => savePlan("mina", aiPlan(CALM).plan), false],
  ["begun another test", () => test7("newer"), false],
  ["adopted another recipe", () => stillNewest("mina", async () => undefined), false],
])("after a slow call, for somebody who has meanwhile done this: %s", async (_done, meanwhile, newest) => {
  await test7("older");
  expect(await stillNewest("mina", meanwhile)).toBe(newest);
});
