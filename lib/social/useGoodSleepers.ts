import { useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { useScreenResource } from "@/lib/app/screenResource";

import { fetchGoodSleepers } from "./api";
import type { GoodSleeper } from "./types";
import { useFollow } from "./useSocialBoard";

/** Empty until the list is there, and when it can't be loaded. */
export function useGoodSleepers() {
  const token = useSignedIn()?.token;
  const follow = useFollow();
  const { data } = useScreenResource({ key: "goodSleepers", fetch: fetchGoodSleepers, keepSession: true });
  const [edited, setEdited] = useState({ of: data, list: data ?? [] });
  if (edited.of !== data) setEdited({ of: data, list: data ?? [] });

  const toggleFollow = ({ id, following }: GoodSleeper) => {
    if (!token) return;
    const show = (now: boolean) =>
      setEdited(({ of, list }) => ({
        of,
        list: list.map((one) => (one.id === id ? { ...one, following: now } : one)),
      }));
    show(!following);
    follow(token, id, !following).catch(() => show(following));
  };
  return { sleepers: edited.list, toggleFollow };
}
