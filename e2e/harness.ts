import path from "node:path";

import { test as base } from "@playwright/test";

import type { StandInServer } from "../server/http";
import { type SeedName, seeds } from "../server/seeds/seeds";
import { startStandIn } from "../server/standIn";

type Journey = {
  /** The data that the journey starts from: `test.use({ seed: "twoPeople" })`. */
  seed: SeedName;
  /** A fresh server with the built app; its own address gives the journey its own storage, too. */
  server: StandInServer;
};

export const test = base.extend<Journey>({
  seed: ["empty", { option: true }],
  server: async ({ seed }, provide) => {
    const server = await startStandIn(seeds[seed], { site: path.resolve("dist/web") });
    await provide(server);
    await server.close();
  },
  baseURL: async ({ server }, provide) => provide(server.url),
});

export { expect } from "@playwright/test";
