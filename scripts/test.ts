import { buildForJourneys, buildPhone } from "./build";
import { findChromium } from "./chromium";
import { type Finished, run } from "./run";

type Step = { name: string; work: () => Promise<Finished> };

/** The compiler knows the screens only once their addresses have been written down; then it refuses a dead link. */
async function checkTypes(): Promise<Finished> {
  const env = { ...process.env, EXPO_NO_TELEMETRY: "1", CI: "1" };
  const routeTypes = await run("npx", ["expo", "customize", "tsconfig.json"], { env });
  return routeTypes.ok ? run("npx", ["tsc", "--noEmit"]) : routeTypes;
}

const steps = {
  types: { name: "types", work: checkTypes },
  lint: { name: "lint", work: () => run("npm", ["run", "lint"]) },
  format: { name: "format", work: () => run("npx", ["prettier", "--check", "."]) },
  unused: { name: "unused code", work: () => run("npm", ["run", "unused"]) },
  unit: { name: "unit tests", work: () => run("npx", ["jest", "--maxWorkers=4"]) },
  worklets: { name: "worklets", work: () => run("npm", ["run", "worklets"]) },
  projects: { name: "phone projects", work: () => run("npm", ["run", "projects"]) },
  phones: { name: "phone tests", work: () => run("npm", ["run", "phones", "--", "--maxWorkers=3"]) },
  web: { name: "web build", work: buildForJourneys },
  android: { name: "Android bundle", work: () => buildPhone("android") },
  ios: { name: "iOS bundle", work: () => buildPhone("ios") },
  journeys: { name: "journeys", work: () => run("npx", ["playwright", "test"], { env: process.env }) },
} satisfies Record<string, Step>;

let passed = 0;
let failed = 0;

async function take({ name, work }: Step): Promise<boolean> {
  const { ok, output, seconds } = await work();
  console.log(`${ok ? "✓" : "✗"} ${name} (${seconds.toFixed(0)} s)`);
  if (ok) passed += 1;
  else {
    failed += 1;
    console.log(`\n${output.trim()}\n`);
  }
  return ok;
}

async function main() {
  process.env.CHROMIUM = await findChromium();
  // The three bundles share one cache and the machine's memory, so they come one after the other.
  const bundles = async () => {
    const web = await take(steps.web);
    const journeys = web ? take(steps.journeys) : Promise.resolve(false);
    await take(steps.android);
    await take(steps.ios);
    await journeys;
  };
  const { types, lint, format, unused, worklets, projects } = steps;
  const checks = () => Promise.all([types, lint, format, unused, worklets, projects].map(take));
  // The phone tests take over the cores and the memory that the checks give back.
  await Promise.all([checks().then(() => take(steps.phones)), take(steps.unit), bundles()]);
  console.log(`\n${passed} passed, ${failed} failed`);
  process.exitCode = failed ? 1 : 0;
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
