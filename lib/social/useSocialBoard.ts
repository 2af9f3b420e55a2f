import { useIsFocused } from "expo-router";
import { useCallback, useEffect, useSyncExternalStore } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { useAuth } from "@/lib/account/auth";
import { useProfile } from "@/lib/account/profile";
import { type SignedIn, useSignedIn } from "@/lib/account/useSignedIn";
import { AppError, errorKey } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";
import { useCloudSync } from "@/lib/sync/cloudSync";

import { fetchSocialBoard, setFollowing, setLiked } from "./api";
import type { FetchBoard, LeaderboardCache } from "./leaderboardCache";
import { useLeaderboards } from "./leaderboards";
import { type LikeState, type SocialPeriod, type SocialSort } from "./types";

const boardKey = (period: SocialPeriod, sort: SocialSort | "" = "") => `social:${period}:${sort}`;

type CachedBoard = {
  cache: LeaderboardCache;
  key: string;
  enabled: boolean;
  fetch: FetchBoard;
  revision: string;
  fallback: TranslationKey;
  signedIn: SignedIn | null;
};

/** Loads only while its screen can use the result. */
function useCachedLeaderboard({ cache, key, enabled, fetch, revision, fallback, signedIn }: CachedBoard) {
  const { online, active, revision: connection } = useConnectivity();
  const live = useIsFocused() && enabled && online && active;
  const subscribe = useCallback((listener: () => void) => cache.subscribe(key, listener), [cache, key]);
  const { data, error, loading, expiries } = useSyncExternalStore(subscribe, () => cache.snapshot(key));

  useEffect(() => {
    if (live) void cache.load(key, fetch, revision);
  }, [live, cache, key, fetch, revision, connection, expiries]);
  useEffect(() => signedIn?.endIfExpired(error), [error, signedIn]);

  const unreachable = enabled && !online && !data ? fallback : null;
  return {
    data,
    error: error ? errorKey(error, fallback) : unreachable,
    loading: live && (loading || (!data && !error)),
    refresh: () => (live ? cache.load(key, fetch, revision, true) : Promise.resolve()),
  };
}

export function useSocialBoard(period: SocialPeriod, sort: SocialSort, enabled: boolean, bump = 0) {
  const { ready } = useAuth();
  const signedIn = useSignedIn();
  const uploads = useCloudSync().revision;
  const { nicknameRevision } = useProfile();
  const fetch = useCallback<FetchBoard>(
    async (signal) => {
      if (!signedIn) throw new AppError("signInFirst");
      return fetchSocialBoard(signedIn.token, period, sort, signal);
    },
    [signedIn, period, sort],
  );
  const { data, ...state } = useCachedLeaderboard({
    cache: useLeaderboards().social,
    key: boardKey(period, sort),
    enabled: enabled && ready && signedIn !== null,
    fetch,
    revision: `${uploads}:${nicknameRevision}:${bump}`,
    fallback: "couldNotLoadTheBoard",
    signedIn,
  });
  return { board: data, ...state };
}

/** Follows somebody or stops; the boards of followed sleepers are out of date after it. */
export function useFollow() {
  const { social } = useLeaderboards();
  return async (token: string, id: string, following: boolean): Promise<void> => {
    await setFollowing(token, id, following);
    social.expire(boardKey("following"));
  };
}

/** Likes somebody or takes it back; the boards that are held show it without a new request. */
export function useLike() {
  const { social } = useLeaderboards();
  return async (token: string, id: string, liked: boolean): Promise<LikeState> => {
    const state = await setLiked(token, id, liked);
    social.amend(id, state);
    return state;
  };
}
