import type { HealthData } from "./types";
import { withoutHealth } from "./withoutHealth";

/** A browser has no health platform; at a desk and in the journeys it wears a simulated watch. */
function healthInBrowser(): HealthData {
  if (process.env.EXPO_PUBLIC_DESK === "1") {
    // A static import would end up in release builds, too.
    // eslint-disable-next-line @typescript-eslint/no-require-imports
    const { simulatedWatch } = require("./desk/simulatedWatch") as typeof import("./desk/simulatedWatch");
    return simulatedWatch;
  }
  return withoutHealth;
}

export const healthData = healthInBrowser();
