import { runInThisContext } from "node:vm";

const HOME = process.env.TZ!;

/** Sets the clocks of another zone; a test's own `process.env` is a copy that moves none. */
export function moveTo(zone: string): void {
  runInThisContext(`process.env.TZ = ${JSON.stringify(zone)}`);
}

// The next test file may run in the same process.
afterEach(() => moveTo(HOME));
