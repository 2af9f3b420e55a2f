// Rebuilds the app's worklets as a phone's UI runtime does: from their text, in a clean context, with only their closure.
import vm from "node:vm";

import { threadTimer } from "./background";
import { reportFault } from "./faults";

type Callable = (...args: unknown[]) => unknown;
type Worklet = Callable & { __closure: Record<string, unknown>; __initData: { code: string; location?: string } };

const context = vm.createContext({ console, _WORKLET: true });
vm.runInContext("globalThis.global = globalThis", context);
// A getter, because the fake clock is installed later.
Object.defineProperty(context, "Date", { get: () => Date });

context.setTimeout = (run: () => void, ms: number) => threadTimer(run, ms);

const compiled = new Map<string, Callable>();
const copies = new WeakMap<Callable, Callable>();
const originals = new WeakMap<Callable, Callable>();
const libraryFunctions = new WeakSet<Callable>();

export const isCallable = (value: unknown): value is Callable => typeof value === "function";
export const isWorklet = (value: unknown): value is Worklet => isCallable(value) && "__initData" in value;

function belongsToLibrary(value: Callable): boolean {
  return libraryFunctions.has(value) || (isWorklet(value) && !!value.__initData.location?.includes("node_modules"));
}

/** The value as it arrives on the UI thread. */
export function toUI(value: unknown): unknown {
  if (!isCallable(value) || originals.has(value) || belongsToLibrary(value)) return value;
  const copy = copies.get(value) ?? (isWorklet(value) ? rebuild(value) : outOfReach(value));
  copies.set(value, copy);
  originals.set(copy, value);
  return copy;
}

const outOfReach = (plain: Callable) => () => {
  throw new Error(`Tried to synchronously call the non-worklet function ${plain.name} on the UI thread.`);
};

function rebuild(worklet: Worklet): Callable {
  const { code } = worklet.__initData;
  const run: Callable = compiled.get(code) ?? vm.runInContext(`(${code}\n)`, context);
  compiled.set(code, run);
  const __closure = Object.fromEntries(Object.entries(worklet.__closure).map(([name, value]) => [name, toUI(value)]));
  const copy: Callable = (...args) => {
    try {
      return run.apply({ __closure }, args);
    } catch (error) {
      // Thrown within a frame, it would get lost.
      reportFault(`worklet ${worklet.name}: ${String(error)}`);
      throw error;
    }
  };
  return Object.assign(copy, worklet);
}

/** Worklet runtimes beside the UI's, which the library has on phones only. */
export const workerRuntimes = {
  createWorkletRuntime: () => ({}),
  scheduleOnRuntime(_runtime: unknown, worklet: Worklet, ...args: unknown[]): void {
    rebuild(worklet)(...args);
  },
};

/** The real library, in which the named functions hand their worklets to the UI runtime. */
export function withUIRuntime(library: string, names: readonly string[]): Record<string, unknown> {
  const actual = jest.requireActual<Record<string, Callable>>(library);
  const wrapped: Record<string, unknown> = { __esModule: true, default: actual.default, ...actual };
  for (const name of names) wrapped[name] = (...args: unknown[]) => actual[name]?.(...args.map(toUI));
  const { scheduleOnRN } = actual;
  if (scheduleOnRN) {
    wrapped.scheduleOnRN = (run: Callable, ...args: unknown[]) => scheduleOnRN(originals.get(run) ?? run, ...args);
  }
  for (const value of Object.values(wrapped)) if (isCallable(value)) libraryFunctions.add(value);
  return wrapped;
}
