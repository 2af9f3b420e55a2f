import { useEffect, useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { goneAs } from "@/lib/app/appError";
import { useScreenResource } from "@/lib/app/screenResource";
import { DEMO_RECIPES } from "@/lib/demo/demoRecipes";
import { demoProfile } from "@/lib/demo/demoSocial";
import { isDemoId } from "@/lib/demo/demoSwitch";
import { fetchRecipes } from "@/lib/recipes/api";

import { fetchSocialProfile } from "./api";
import { toggledLike } from "./boardRules";
import type { SleeperProfile } from "./types";
import { rememberMyTags } from "./useMyTags";
import { useFollow, useLike } from "./useSocialBoard";

export type SleeperView = ReturnType<typeof useSleeper>;

export function useSleeper(id: string) {
  const token = useSignedIn()?.token;
  const follow = useFollow();
  const like = useLike();
  const demo = isDemoId(id);
  const loading = { enabled: !demo && id !== "", keepSession: true };
  const {
    data: loaded,
    error,
    refresh,
  } = useScreenResource({
    ...loading,
    key: `sleeper:${id}`,
    fetch: (own, signal) => fetchSocialProfile(own, id, signal).catch(goneAs("sleeperGone")),
    fallback: "couldNotLoadTheBoard",
  });
  const recipes = useScreenResource({
    ...loading,
    key: `sleeperRecipes:${id}`,
    fetch: (own, signal) => fetchRecipes(own, "popular", signal, id),
  });

  useEffect(() => {
    if (loaded?.profile.self) rememberMyTags(id, loaded.profile.tags);
  }, [id, loaded]);

  // What was changed here lies over the profile until the next one arrives.
  const [edits, setEdits] = useState<{ of: typeof loaded; change: Partial<SleeperProfile> }>({
    of: loaded,
    change: {},
  });
  if (edits.of !== loaded) setEdits({ of: loaded, change: {} });
  const edit = (change: Partial<SleeperProfile>) =>
    setEdits((held) => ({ ...held, change: { ...held.change, ...change } }));

  const gone = error === "sleeperGone";
  const base = demo ? demoProfile(id) : gone ? null : loaded;
  const data = base && { ...base, profile: { ...base.profile, ...edits.change } };

  const toggleLike = ({ liked, likes }: SleeperProfile) => {
    edit(toggledLike({ liked, likes }));
    if (token && !demo) like(token, id, !liked).then(edit, () => edit({ liked, likes }));
  };
  const toggleFollow = ({ following }: SleeperProfile) => {
    edit({ following: !following });
    if (token && !demo) follow(token, id, !following).catch(() => edit({ following }));
  };

  return {
    token,
    demo,
    data,
    /** Whoever deletes their account leaves no profile. */
    gone,
    error,
    refresh,
    recipes: demo ? { ...recipes, data: DEMO_RECIPES.filter(({ author }) => author.id === id) } : recipes,
    edit,
    toggleLike,
    toggleFollow,
  };
}
