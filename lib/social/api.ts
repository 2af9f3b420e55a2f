import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";
import { asBioId, type BioId } from "@/lib/recipes/vocabulary";

import { asProfileTags, type ProfileTag } from "./profileTags";
import { readBoard, readGoodSleepers, readLike, readProfile, readSharing } from "./replies";
import type {
  GoodSleeper,
  LikeState,
  ProfileUpdate,
  SharingSettings,
  SocialBoardData,
  SocialPeriod,
  SocialProfile,
  SocialSort,
} from "./types";

export async function fetchSocialBoard(
  token: string,
  period: SocialPeriod,
  sort: SocialSort,
  signal?: AbortSignal,
): Promise<SocialBoardData> {
  return { period, ...readBoard(await api(`/social/board?period=${period}&sort=${sort}`, { token, signal })) };
}

export function fetchSocialProfile(token: string, id: string, signal?: AbortSignal): Promise<SocialProfile> {
  return api(`/social/users/${encodeURIComponent(id)}`, { token, signal }).then(readProfile);
}

export function fetchGoodSleepers(token: string, signal?: AbortSignal): Promise<GoodSleeper[]> {
  return api("/social/good-sleepers", { token, signal }).then(readGoodSleepers);
}

export async function saveProfile(
  token: string,
  update: ProfileUpdate,
): Promise<{ bio: BioId | null; tags: ProfileTag[] }> {
  const { bio, tags } = json.fields(await api("/social/profile", { method: "PUT", token, body: update }));
  return { bio: asBioId(bio), tags: asProfileTags(Array.isArray(tags) ? tags : update.tags) };
}

export function setLiked(token: string, id: string, liked: boolean): Promise<LikeState> {
  return api(`/social/likes/${encodeURIComponent(id)}`, { method: liked ? "PUT" : "DELETE", token }).then(readLike);
}

export async function setFollowing(token: string, id: string, following: boolean): Promise<void> {
  await api(`/social/follows/${encodeURIComponent(id)}`, { method: following ? "PUT" : "DELETE", token });
}

export function fetchSharing(token: string, signal?: AbortSignal): Promise<SharingSettings> {
  return api("/social/settings", { token, signal }).then(readSharing);
}

/** `rewarded` is the SUP that a first share has just earned, and otherwise 0. */
export function setSharing(
  token: string,
  publicSleep: boolean,
  publicMethods?: boolean,
): Promise<SharingSettings & { rewarded: number }> {
  return api("/social/settings", { method: "PUT", token, body: { publicSleep, publicMethods } }).then(readSharing);
}
