import type { World } from "../world";
import { seedAnnouncements } from "./announcements";
import { seedBattles } from "./battles";
import { seedCampaigns } from "./campaigns";
import { seedCheckIns } from "./checkIns";
import { seedChallenges, seedCompanions } from "./companions";
import { seedDorms } from "./dorms";
import { seedInsights } from "./insights";
import { seedInvites } from "./invites";
import { type People, seedPeople } from "./people";
import { seedQuiz } from "./quiz";
import { seedRecipes } from "./recipes";
import { seedSocial } from "./social";
import { seedSup } from "./sup";
import { seedWellness } from "./wellness";

/** Each area's share, in order: one may build on those above it. */
// prettier-ignore
const AREA_SEEDS: ((world: World, people: People) => void)[] = [
  seedChallenges,
  seedCompanions,
  seedSup,
  seedCheckIns,
  seedSocial,
  seedDorms,
  seedRecipes,
  seedInvites,
  seedCampaigns,
  seedAnnouncements,
  seedBattles,
  seedWellness,
  seedInsights,
  seedQuiz,
];

/** A world that has been in use for over a year. */
export function livedIn(world: World): void {
  const people = seedPeople(world);
  for (const seed of AREA_SEEDS) seed(world, people);
}
