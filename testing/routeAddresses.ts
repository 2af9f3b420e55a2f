import { readdirSync } from "node:fs";

import { type Sample, sampleParameters } from "./sampleParameters";

/** Every screen in `routes/`, by its path without groups. */
export const routes = readdirSync("routes", { recursive: true, encoding: "utf8" })
  .filter((file) => file.endsWith(".tsx") && !/_layout|\+/.test(file))
  .map((file) => `/${file}`.replace(/\/\(\w+\)|(\/index)?\.tsx$/g, "") || "/")
  .sort();

export function addressOf(route: string, parameters: Record<string, string | undefined>): string {
  const path = route.replace(/\[(\w+)\]/g, (_, name: string) => encodeURIComponent(parameters[name] ?? "unknown"));
  const query = Object.entries(parameters)
    .filter(([name, value]) => value !== undefined && !route.includes(`[${name}]`))
    .map(([name, value = ""]) => `${name}=${encodeURIComponent(value)}`);
  return query.length ? `${path}?${query.join("&")}` : path;
}

export function sampleAddresses(route: string, sample: Sample): string[] {
  return [sampleParameters[route]?.(sample) ?? []].flat().map((parameters) => addressOf(route, parameters));
}
