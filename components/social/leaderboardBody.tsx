import { useRef } from "react";

import type { SocialSort } from "@/lib/social/types";
import { trackUsageEvent } from "@/lib/usage/usageEvents";

import { SocialBoard } from "./socialBoard";

/** The board view of the challenge tab; it fills the space it is given. */
export function LeaderboardBody() {
  const shown = useRef<"sleep" | "sup">("sleep");
  const noteSort = (sort: SocialSort) => {
    const board = sort === "sup" ? "sup" : "sleep";
    if (board === shown.current) return;
    shown.current = board;
    void trackUsageEvent({ name: "leaderboard", board });
  };
  return <SocialBoard onSortChange={noteSort} />;
}
