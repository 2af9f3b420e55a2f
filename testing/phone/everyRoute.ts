import { act } from "@testing-library/react-native";
import { router } from "expo-router";

import { goHome, type Href } from "@/lib/app/navigation";
import { addressOf, routes, sampleAddresses } from "@/testing/routeAddresses";
import { sampleParameters } from "@/testing/sampleParameters";

import { settle, texts } from "./drive";
import { hasFaults } from "./faults";
import type { RunningApp } from "./launch";

const BARE_VISIT_MS = 1_000;
/** Long enough for the entrances that hold content back. */
const SAMPLE_VISIT_MS = 3_000;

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
    for (const address of sampleAddresses(route, { ...app, world: app.server.world }))
      await openAndLeave(app, address, SAMPLE_VISIT_MS);
    if (!hasFaults()) sound = app;
  });

  test("sample parameters are for routes that exist", () => {
    expect(routes).toEqual(expect.arrayContaining(Object.keys(sampleParameters)));
  });
}
