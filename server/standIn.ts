import { accountDeletionHooks, accountDeletionRoutes } from "./accountDeletion";
import { announcementRoutes } from "./announcements";
import { authRoutes } from "./auth";
import { battleHooks, battleRoutes } from "./battles/routes";
import { boxRoutes } from "./boxes";
import { campaignHooks, campaignRoutes } from "./campaigns";
import { challengeHooks, challengeRoutes } from "./challenges";
import { setClock } from "./clock";
import { deskRoutes } from "./desk";
import { dormHooks, dormRoutes } from "./dorms/routes";
import { emailRoutes } from "./email";
import { featureRoutes } from "./features";
import { type Route, type ServerOptions, type StandInServer, startServer } from "./http";
import { insightRoutes } from "./insights";
import { inviteHooks } from "./invites";
import { nightRoutes } from "./nights";
import { privacyRoutes } from "./privacy";
import { profileRoutes } from "./profile";
import { progressRoutes } from "./progress";
import { pushHooks, pushRoutes } from "./push";
import { quizRoutes } from "./quiz";
import { recipeHooks, recipeRoutes } from "./recipes/routes";
import { reviewRoutes } from "./reviews";
import { samplePhoneRoutes } from "./samplePhones";
import { shopRoutes } from "./shop";
import { socialRoutes } from "./social/routes";
import { supHooks, supRoutes } from "./sup";
import { wellnessImportRoutes } from "./wellness/imports";
import { wellnessViewRoutes } from "./wellness/views";
import { createWorld, type Hooks, type World } from "./world";

export const routes: Route[] = [
  ...profileRoutes,
  ...authRoutes,
  ...accountDeletionRoutes,
  ...featureRoutes,
  ...nightRoutes,
  ...challengeRoutes,
  ...battleRoutes,
  ...boxRoutes,
  ...dormRoutes,
  ...supRoutes,
  ...shopRoutes,
  ...progressRoutes,
  ...campaignRoutes,
  ...announcementRoutes,
  ...pushRoutes,
  ...emailRoutes,
  ...quizRoutes,
  ...privacyRoutes,
  ...insightRoutes,
  ...recipeRoutes,
  ...reviewRoutes,
  ...samplePhoneRoutes,
  ...socialRoutes,
  ...wellnessImportRoutes,
  ...wellnessViewRoutes,
];

// prettier-ignore
const hooks: Hooks[] = [
  accountDeletionHooks,
  campaignHooks,
  inviteHooks,
  battleHooks,
  challengeHooks,
  dormHooks,
  pushHooks,
  recipeHooks,
  supHooks,
];

export type Seed = (world: World) => void;

/** A world in which every area listens, filled by `seed`; its clock starts at `now`. */
export function seededWorld(seed?: Seed, now?: string): World {
  const world = createWorld(hooks);
  if (now) setClock(world, now);
  seed?.(world);
  return world;
}

/** A true server for a person at a desk, and a fresh one for each journey: all in memory. */
export async function startStandIn(
  seed?: Seed,
  options: ServerOptions & { now?: string } = {},
): Promise<StandInServer> {
  const world = seededWorld(seed, options.now);
  const server: StandInServer = await startServer([...routes, ...deskRoutes(() => server)], world, options);
  return server;
}
