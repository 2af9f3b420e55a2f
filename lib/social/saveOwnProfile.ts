import type { SignedIn } from "@/lib/account/useSignedIn";
import { confirmed } from "@/lib/http/confirmed";

import { fetchSocialProfile, saveProfile } from "./api";
import type { ProfileUpdate } from "./types";

export function saveOwnProfile({ token, userId }: SignedIn, update: ProfileUpdate): ReturnType<typeof saveProfile> {
  const { bio, tags } = update;
  return confirmed(
    () => saveProfile(token, update),
    async () => {
      const { profile: held } = await fetchSocialProfile(token, userId);
      const sameBio = bio === undefined || held.bio === bio;
      const sameTags = tags === undefined || held.tags.join() === tags.join();
      return sameBio && sameTags ? held : null;
    },
  );
}
