import { addAccount, type World } from "../world";
import { livedIn } from "./livedIn";

/** What a journey finds on the server when it begins. */
export const seeds = {
  empty: () => undefined,
  livedIn,
  twoPeople(world: World) {
    addAccount(world, { displayName: "Mina", email: "mina@example.com" });
    addAccount(world, { displayName: "Jonas", email: "jonas@example.com" });
  },
} satisfies Record<string, (world: World) => void>;

export type SeedName = keyof typeof seeds;
