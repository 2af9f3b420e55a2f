import { useApp } from "@/lib/night/app";
import { useMyTags } from "@/lib/social/useMyTags";

import type { FitProfile } from "./fit";
import { nightPattern } from "./nightPattern";

/** What the app knows of the user when it judges a recipe. */
export function useFitProfile(): FitProfile {
  const { tags } = useMyTags();
  const { nights } = useApp();
  return { tags: tags ?? [], pattern: nightPattern(nights) };
}
