import { pauseByTimer } from "@/lib/engine/steadyMicrophone";

/** A timer that also fires while the app records in the background; here the plain one does. */
export const backgroundTimer = pauseByTimer;
