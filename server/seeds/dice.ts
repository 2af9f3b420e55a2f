import { createHash } from "node:crypto";

import { diceFrom } from "@/lib/demo/madeUpSleep";

/** Chance that falls the same way for the same name, so that a seed is the same on every start. */
export function diceFor(name: string) {
  return diceFrom(createHash("sha256").update(name).digest().readUInt32BE());
}
