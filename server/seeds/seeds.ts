import { addAccount, type World } from "../world";

/** What a journey finds on the server when it begins. */
export const seeds = {
  empty: () => undefined,
  twoPeople(world: World) {
    addAccount(world, { displayName: "Mina", email: "mina@example.com" });
    addAccount(world, { displayName: "Jonas", email: "jonas@example.com" });
  },
} satisfies Record<string, (world: World) => void>;

export type SeedName = keyof typeof seeds;
