import { readdirSync } from "node:fs";

import { act } from "@testing-library/react-native";
import { router } from "expo-router";

import { goHome, type Href } from "@/lib/app/navigation";

import { settle, texts } from "./drive";
import { hasFaults } from "./faults";
import type { RunningApp } from "./launch";
import { sampleParameters } from "./sampleParameters";

const BARE_VISIT_MS = 1_000;
/** Long enough for the entrances that hold content back. */
const SAMPLE_VISIT_MS = 3_000;

const routes = readdirSync("routes", { recursive: true, encoding: "utf8" })
  .filter((file) => file.endsWith(".tsx") && !/_layout|\+/.test(file))
  .map((file) => `/${file}`.replace(/\/\(\w+\)|(\/index)?\.tsx$/g, "") || "/")
  .sort();

function addressOf(route: string, parameters: Record<string, string | undefined>): string {
  const path = route.replace(/\[(\w+)\]/g, (_, name: string) => encodeURIComponent(parameters[name] ?? "unknown"));
  const query = Object.entries(parameters)
    .filter(([name, value]) => value !== undefined && !route.includes(`[${name}]`))
    .map(([name, value = ""]) => `${name}=${encodeURIComponent(value)}`);
  return query.length ? `${path}?${query.join("&")}` : path;
}

async function openAndLeave(app: RunningApp, address: string, ms: number): Promise<void> {
  const before = new Set(process.env.SHOW_TEXTS ? texts().split("|") : []);
  // The addresses come from the files of `routes/`, which the compiler can't follow.
  await act(async () => router.push(address as Href));
  await settle(ms);
  if (process.env.SHOW_TEXTS) {
    const added = texts()
      .split("|")
      .filter((text) => !before.has(text));
    process.stderr.write(`${address} → ${app.pathname()}: ${added.join("|")}\n`);
  }
  await act(async () => goHome());
}

/** One test for each file of routes/, named by its path. They share one running app until one of them fails. */
export function testEveryRoute(start: () => Promise<RunningApp & { nightId: string }>): void {
  let sound: Awaited<ReturnType<typeof start>> | undefined;

  test.each([...routes, "/nowhere"])("%s", async (route) => {
    const app = sound ?? (await start());
    sound = undefined;
    // From any other screen the guards would turn every visit away, and nothing would be tested.
    expect(app.pathname()).toBe("/");
    await openAndLeave(app, addressOf(route, {}), BARE_VISIT_MS);
    const samples = sampleParameters[route]?.({ ...app, world: app.server.world }) ?? [];
    for (const parameters of [samples].flat()) await openAndLeave(app, addressOf(route, parameters), SAMPLE_VISIT_MS);
    if (!hasFaults()) sound = app;
  });

  test("sample parameters are for routes that exist", () => {
    expect(routes).toEqual(expect.arrayContaining(Object.keys(sampleParameters)));
  });
}
