import type { Answer } from "@/lib/habits/questions";
import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";
import { type DayKey, deviceTimeZone } from "@/lib/time/dayKeys";

import type { RecipeCategory } from "./categories";
import type { RecipeDraft } from "./draft";
import { readRecipe, type Recipe } from "./recipe";
import { readReport, readReportList, type RecipeReport, type RecipeReportList, type ReportFeeling } from "./reports";
import type { PhraseId } from "./vocabulary";

export type RecipeSort = "popular" | "effective" | "new";

const pathOf = (id: string, rest = "") => `/recipes/${encodeURIComponent(id)}${rest}`;
const theRecipe = json.field("recipe", readRecipe);

function knownTimeZone(): string | undefined {
  try {
    return deviceTimeZone() || undefined;
  } catch {
    return undefined;
  }
}

export function fetchRecipes(
  token: string,
  sort: RecipeSort,
  signal?: AbortSignal,
  author?: string,
  category?: RecipeCategory,
): Promise<Recipe[]> {
  const query = [`sort=${sort}`, author && `author=${encodeURIComponent(author)}`, category && `category=${category}`];
  return api(`/recipes?${query.filter(Boolean).join("&")}`, { token, signal }).then(
    json.field("recipes", json.rows(readRecipe)),
  );
}

export function fetchRecipe(token: string, id: string, signal?: AbortSignal): Promise<Recipe> {
  return api(pathOf(id), { token, signal }).then(theRecipe);
}

export function publishRecipe(token: string, draft: RecipeDraft): Promise<Recipe> {
  return api("/recipes", { method: "POST", token, body: { ...draft, timeZone: knownTimeZone() } }).then(theRecipe);
}

export function updateRecipe(token: string, id: string, draft: RecipeDraft): Promise<Recipe> {
  return api(pathOf(id), { method: "PATCH", token, body: draft }).then(theRecipe);
}

export async function hideRecipe(token: string, id: string): Promise<void> {
  await api(pathOf(id), { method: "DELETE", token });
}

export async function adoptRecipe(token: string, id: string): Promise<void> {
  await api(pathOf(id, "/adopt"), { method: "POST", token });
}

export async function syncRecipeTrial(token: string, id: string, kind: "start" | "finish" | "stop"): Promise<void> {
  await api(pathOf(id, kind === "start" ? "/trials" : `/trials/${kind}`), { method: "POST", token });
}

export async function answerRecipeTrial(token: string, id: string, day: DayKey, answer: Answer): Promise<void> {
  await api(pathOf(id, "/trials/answer"), { method: "PUT", token, body: { day, answer } });
}

/** The amount that was given. */
export function tipRecipe(token: string, id: string, amount: number): Promise<{ amount: number }> {
  return api(pathOf(id, "/tip"), { method: "POST", token, body: { amount } }).then(
    json.object({ amount: json.or(json.count, amount) }),
  );
}

export function fetchReports(token: string, id: string, signal?: AbortSignal): Promise<RecipeReportList> {
  return api(pathOf(id, "/reports"), { token, signal }).then(readReportList);
}

export function postReport(
  token: string,
  id: string,
  feeling: ReportFeeling | null,
  phrases: readonly PhraseId[],
): Promise<RecipeReport> {
  return api(pathOf(id, "/reports"), { method: "POST", token, body: { feeling, phrases } }).then(
    json.field("report", readReport),
  );
}
