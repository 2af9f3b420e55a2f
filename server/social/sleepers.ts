import { readBuddyId } from "@/lib/recipes/recipe";
import type { BioId } from "@/lib/recipes/vocabulary";
import type { ProfileTag } from "@/lib/social/profileTags";
import type { LikeState, SharingSettings, Sleeper } from "@/lib/social/types";

import { companionOf } from "../boxes";
import { pay } from "../ledger";
import { perAccount } from "../perAccount";
import { type Account, activeAccounts, nameOf, type World } from "../world";

export const sharingOf = perAccount((): SharingSettings => ({ publicSleep: false, publicMethods: true }));

export const introOf = perAccount((): { bio: BioId | null; tags: ProfileTag[] } => ({ bio: null, tags: [] }));

/** The ids of those whom a person likes and follows. Kept with the giver, so that they go with that account. */
export const regardOf = perAccount(() => ({ likes: new Set<string>(), follows: new Set<string>() }));

export function sharesMethods(account: Account): boolean {
  const { publicSleep, publicMethods } = sharingOf(account);
  return publicSleep && publicMethods;
}

/** True when this was the first share, which is paid. */
export function changeSharing(world: World, account: Account, change: Partial<SharingSettings>): boolean {
  const { publicSleep } = Object.assign(sharingOf(account), change);
  return publicSleep && pay(world, account, "public_profile", "once");
}

export function sleeperOf(account: Account): Sleeper {
  return {
    id: account.id,
    displayName: nameOf(account),
    buddyId: readBuddyId(account.profile.buddyId),
    companion: companionOf(account)?.ipId ?? null,
  };
}

export function likeStateOf(world: World, { id }: Account, viewer: Account): LikeState {
  const likes = activeAccounts(world).filter((other) => regardOf(other).likes.has(id)).length;
  return { liked: regardOf(viewer).likes.has(id), likes };
}

export function seenBy(world: World, account: Account, viewer: Account) {
  return {
    ...sleeperOf(account),
    ...likeStateOf(world, account, viewer),
    following: regardOf(viewer).follows.has(account.id),
    public: sharingOf(account).publicSleep,
  };
}
