import type { BuddyId } from "./types";

export const BUDDIES: readonly { id: BuddyId; label: string }[] = [
  { id: "rudu", label: "Rudu" },
  { id: "radad", label: "Radad" },
];

/** Holds the id itself, not JSON; shared by the accounts of the device. */
export const BUDDY_STORAGE_KEY = "zevivu.buddy";

/** Earlier versions of the app had more companions; each lives on in one of the two. */
const STORED_BUDDIES: ReadonlyMap<string | null, BuddyId> = new Map([
  ["rudu", "rudu"],
  ["radad", "radad"],
  ["cat", "radad"],
  ["panda", "radad"],
  ["bunny", "radad"],
  ["chick", "radad"],
  ["dog", "rudu"],
  ["bear", "rudu"],
  ["frog", "rudu"],
  ["brisko", "rudu"],
]);

export function parseBuddy(stored: string | null): BuddyId | null {
  return STORED_BUDDIES.get(stored) ?? null;
}
