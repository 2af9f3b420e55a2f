import { translate } from "@/i18n/translate";
import type { HabitSignals } from "@/lib/habits/signals";
import type { PlanItem } from "@/lib/plan/bedtimePlan";
import { DEFAULT_MIX, editMix } from "@/lib/sound/mix";

import { draftProblems, editDraft, normaliseDraft, type RecipeDraft, recipeToPlan } from "./draft";
import { generateRecipe, type RecipeAnswers } from "./generateRecipe";
import { readReportList } from "./reports";
import { draftFromTemplate } from "./templates";
import { recipeTitleText } from "./wording";

const CALM = { screen: false, caffeine: false, alcohol: false, tired: false, snore: false, irregular: false };
const quick = draftFromTemplate("quickSleep");
const times = (items: readonly PlanItem[] = []) => items.map(({ id, offset }) => `${id}${offset}`).join(" ");

test.each<[RecipeAnswers["goal"], number, RecipeAnswers["prefer"], Partial<HabitSignals>, string, string[]]>([
  ["fall_asleep", 45, [], {}, "dim-45 breathe-20 ready0", []],
  ["fall_asleep", 20, [], {}, "dim-20 breathe-10 ready0", []],
  ["unwind", 20, [], {}, "breathe-20 ready0", []],
  ["unwind", 30, [], {}, "stretch-30 breathe-10 ready0", []],
  [
    "fall_asleep",
    45,
    ["screenFree", "bath", "reading", "stretch"],
    { snore: true },
    "dim-45 read-35 breathe-10 ready0",
    [],
  ],
  ["wake_less", 60, [], { caffeine: true, tired: true }, "shower-60 room-25 tea-15 ready0", ["tired"]],
  ["earlier", 90, ["reading"], { screen: true }, "journal-90 dim-70 read-55 phone-20 ready0", ["screen"]],
])("generates %s within %i minutes for %j", (goal, windowMin, prefer, signals, steps, reasons) => {
  const made = generateRecipe({ goal, windowMin, prefer, breathStyle: "calm" }, { ...CALM, ...signals });
  expect([times(made.items), made.reasons]).toEqual([steps, reasons]);
});

test.each<[Partial<RecipeDraft>, string, string[]]>([
  [{ name: "   " }, "Rain + 4-6 breathing", []],
  [{ name: " Soft   night " }, "Soft night", []],
  [{ name: "🌙" }, "🌙", ["name"]],
  [{ name: "🌙".repeat(20) }, "🌙".repeat(20), []],
  [{ sound: null }, "", ["title"]],
  [{ titleTpl: { id: "tag_for" }, noteTpl: ["one_week", "one_week"] }, "For slow sleepers: a 25-min routine", ["note"]],
])("names and checks a draft with %j", (patch, title, problems) => {
  const draft = editDraft(quick, patch);
  expect([recipeTitleText(draft, translate), draftProblems(draft, 6)]).toEqual([title, problems]);
});

test("a generated draft is the user's own once its routine changes", () => {
  const generated = editDraft(quick, { generated: true, noteTpl: ["ai_signals", "phone_far"] });
  expect(editDraft(generated, { name: "Mine" }).generated).toBe(true);
  expect(editDraft(generated, { sound: null })).toMatchObject({ generated: false, noteTpl: ["phone_far"] });
});

test("cleans a draft before it leaves", () => {
  const items: PlanItem[] = [
    { id: "ready", offset: 3 },
    { id: "breathe", offset: -12 },
    { id: "breathe", offset: -20 },
  ];
  const clean = normaliseDraft({
    ...quick,
    items,
    breathing: null,
    sound: null,
    noteTpl: ["ai_signals", "phone_far", "few_steps"],
  });
  expect(times(clean.items)).toBe("breathe-10 ready0");
  expect(clean).toMatchObject({ breathing: { minutes: 5 }, titleTpl: { id: "tag_for" }, noteTpl: ["phone_far"] });
});

test("a recipe's sound becomes a step that ends at bedtime, where there is room", () => {
  const sound = editMix(DEFAULT_MIX, { minutes: 45 });
  const full = { ...draftFromTemplate("nightOwl"), sound };
  expect(times(recipeToPlan({ ...quick, sound }, 6, null)?.items)).toBe("sound-45 phone-25 breathe-10 ready0");
  expect(recipeToPlan(full, 6, { items: [], source: "ai", autoSleep: false })).toMatchObject({
    items: full.items,
    autoSleep: false,
  });
  expect(recipeToPlan(full, 5, null)).toBeNull();
});

test("counts the published reviews itself when the server sends no summary", () => {
  const reports = [
    { id: "a", status: "published", feeling: "great" },
    { id: "b", status: "pending", feeling: "great" },
    { id: "c", status: "published", feeling: "odd" },
  ];
  expect(readReportList({ reports }).summary).toMatchObject({ total: 2, feelings: { great: 1 } });
  const summary = { total: 7.9, feelings: { great: 3, worse: -1 } };
  expect(readReportList({ summary }).summary).toEqual({
    total: 7,
    feelings: { great: 3, better: 0, same: 0, worse: 0 },
  });
});
