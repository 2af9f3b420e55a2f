import { simulatedWatch } from "./desk/simulatedWatch";
import { withoutHealth } from "./withoutHealth";

/** A browser has no health platform; at a desk and in the journeys it wears a simulated watch. */
export const healthData = process.env.EXPO_PUBLIC_DESK === "1" ? simulatedWatch : withoutHealth;
