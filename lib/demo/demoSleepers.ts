import type { BioId } from "@/lib/recipes/vocabulary";
import type { Sleeper } from "@/lib/social/types";

export type DemoSleeper = {
  who: Sleeper;
  public: boolean;
  avg: number;
  nights: number;
  likes: number;
  bio: BioId;
  /** The viewer likes and follows them. */
  followed: boolean;
  sup: number;
};

const usual = { public: true, nights: 7, followed: false };

export const DEMO_SLEEPERS = [
  {
    ...usual,
    who: { id: "demo-nora", displayName: "Nora", buddyId: "radad", companion: "radad-star" },
    avg: 91,
    likes: 128,
    bio: "shift_worker",
    followed: true,
    sup: 238,
  },
  {
    ...usual,
    who: { id: "demo-xiaoyu", displayName: "小雨", buddyId: "rudu", companion: "rudu-aurora" },
    avg: 88,
    likes: 96,
    bio: "light_sleeper",
    sup: 196,
  },
  {
    ...usual,
    who: { id: "demo-theo", displayName: "Theo", buddyId: "rudu", companion: "rudu-moon" },
    avg: 86,
    likes: 71,
    bio: "night_owl_reform",
    sup: 162,
  },
  {
    ...usual,
    who: { id: "demo-ming", displayName: "阿明", buddyId: "radad", companion: null },
    avg: 84,
    likes: 64,
    bio: "gym",
    sup: 124,
  },
  {
    ...usual,
    who: { id: "demo-ida", displayName: "Ida", buddyId: "radad", companion: "radad-moon" },
    avg: 80,
    nights: 6,
    likes: 37,
    bio: "phone_down",
    followed: true,
    sup: 110,
  },
] as const satisfies readonly DemoSleeper[];

/** An offset from -range to range that looks random, and is the same for the same id and seed. */
export function wobble(id: string, seed: number, range: number): number {
  const value = [...id].reduce((hash, character) => (hash * 33 + character.charCodeAt(0)) % 9973, seed * 31);
  return (value % (2 * range + 1)) - range;
}
