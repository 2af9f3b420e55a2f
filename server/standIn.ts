import { accountDeletionRoutes } from "./accountDeletion";
import { authRoutes } from "./auth";
import { challengeRoutes } from "./challenges";
import { deskRoutes } from "./desk";
import { emailRoutes } from "./email";
import { featureRoutes } from "./features";
import { type Route, type ServerOptions, type StandInServer, startServer } from "./http";
import { nightRoutes } from "./nights";
import { profileRoutes } from "./profile";
import { pushRoutes } from "./push";
import { quizRoutes } from "./quiz";
import { supRoutes } from "./sup";
import { createWorld, type World } from "./world";

const routes: Route[] = [
  ...profileRoutes,
  ...authRoutes,
  ...accountDeletionRoutes,
  ...featureRoutes,
  ...nightRoutes,
  ...challengeRoutes,
  ...supRoutes,
  ...pushRoutes,
  ...emailRoutes,
  ...quizRoutes,
];

/** A true server for a person at a desk, and a fresh one for each journey: all in memory. */
export async function startStandIn(
  seed: (world: World) => void = () => undefined,
  options?: ServerOptions,
): Promise<StandInServer> {
  const world = createWorld();
  seed(world);
  const server: StandInServer = await startServer([...routes, ...deskRoutes(() => server)], world, options);
  return server;
}
