/*
 * Sets sharing, profiles, likes and follows for the crowd, with likes for Mina and Jonas on top.
 * Likes are stored with the person who gives them.
 */
import { BIO_IDS } from "@/lib/recipes/vocabulary";
import { PROFILE_TAG_GROUPS } from "@/lib/social/profileTags";

import { atTime } from "../clock";
import { changeSharing, introOf, regardOf } from "../social/sleepers";
import type { World } from "../world";
import { diceFor } from "./dice";
import type { People } from "./people";

/** Two in three of the crowd share their sleep; Mina and Jonas don't yet. */
export function seedSocial(world: World, { mina, jonas, crowd }: People): void {
  crowd.forEach((account, place) => {
    const dice = diceFor(`${account.displayName}'s profile`);
    // Places 2, 5, 8 and so on keep their sleep private; places 9, 19 and so on keep their methods
    // private.
    const sharing = { publicSleep: place % 3 !== 2, publicMethods: place % 10 !== 9 };
    atTime(world, new Date(account.createdAt), () => changeSharing(world, account, sharing));
    const intro = introOf(account);
    if (dice.chance(0.8)) intro.bio = dice.pick(BIO_IDS);
    if (dice.chance(0.85)) intro.tags = [dice.pick(PROFILE_TAG_GROUPS.identity), dice.pick(PROFILE_TAG_GROUPS.goal)];
    // The chance that any one other person likes this account: up to 45 percent with shared sleep,
    // up to 10 without.
    const appeal = dice.whole(0, sharing.publicSleep ? 45 : 10) / 100;
    for (const fan of crowd) if (fan !== account && dice.chance(appeal)) regardOf(fan).likes.add(account.id);
  });
  for (const fan of crowd.slice(0, 12)) regardOf(fan).likes.add(mina.id);
  for (const fan of crowd.slice(0, 3)) regardOf(fan).likes.add(jonas.id);
  for (const { id } of crowd.slice(0, 4)) regardOf(mina).follows.add(id);
}
