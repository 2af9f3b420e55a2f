import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

import type { CheckinUpload } from "./checkinUploads";
import { type Finding, MIN_GROUP, type Population, WINDOW_DAYS } from "./population";

const figure = (fallback: number) =>
  json.optional(
    json.map(json.unknown, (value) => json.number(Number(value))),
    fallback,
  );

const readFinding = json.object<Finding>({ id: json.string, delta: json.nullable(json.number), people: figure(0) });

const readPopulation = json.object<Population>({
  minGroup: figure(MIN_GROUP),
  windowDays: figure(WINDOW_DAYS),
  people: figure(0),
  checkins: figure(0),
  findings: json.rows(readFinding),
});

export async function uploadCheckin(token: string, upload: CheckinUpload): Promise<void> {
  await api("/insights/checkins", { method: "POST", token, body: { ...upload, optIn: true } });
}

export async function deleteContributions(token: string): Promise<void> {
  await api("/insights/me", { method: "DELETE", token });
}

export function fetchPopulation(token: string, signal?: AbortSignal): Promise<Population> {
  return api("/insights/population", { token, signal }).then(readPopulation);
}
