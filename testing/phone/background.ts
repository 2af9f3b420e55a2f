import { Platform } from "react-native";

let running: typeof setTimeout | undefined;
let inside = false;

export const isInBackground = () => inside;

/** A timer of another thread than the app's, which the background doesn't stop. */
export function threadTimer(run: () => void, ms: number): void {
  (running ?? setTimeout)(run, ms);
}

/** Does the work as in the background, where on Android no timer that the app sets meanwhile ever fires. */
export async function inBackground(work: () => Promise<void>): Promise<void> {
  const { setTimeout, setInterval } = globalThis;
  const never = () => 0;
  inside = true;
  running = setTimeout;
  if (Platform.OS === "android") Object.assign(globalThis, { setTimeout: never, setInterval: never });
  try {
    await work();
  } finally {
    Object.assign(globalThis, { setTimeout, setInterval });
    running = undefined;
    inside = false;
  }
}
