import type { DormMethod } from "@/lib/dorm/types";
import { greatestBy } from "@/lib/numbers/averages";

import { sharesMethods } from "../social/sleepers";
import { type Account, nameOf, type World } from "../world";
import { residents, type Room } from "./rooms";

/** What has worked best for somebody, or else what they use now. */
function methodOf(world: World, account: Account): DormMethod[] {
  const [methods] = world.hooks.flatMap((hooks) => hooks.profileAsked?.(world, account).methods ?? []);
  const member = { memberId: account.id, name: nameOf(account) };
  const best = greatestBy(methods?.worked ?? [], ({ delta }) => delta);
  if (best) return [{ ...member, ...best }];
  return methods?.using ? [{ ...member, recipeId: methods.using.recipeId, source: "using", delta: null }] : [];
}

export function methodsOf(world: World, room: Room, viewer: Account): DormMethod[] {
  const sharing = residents(room).filter(({ account }) => account !== viewer && sharesMethods(account));
  return sharing.flatMap(({ account }) => methodOf(world, account));
}
