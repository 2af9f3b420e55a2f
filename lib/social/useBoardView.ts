import { useState } from "react";

import { useAuth } from "@/lib/account/auth";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { demoSocialBoard } from "@/lib/demo/demoSocial";
import { DEMO_ENABLED, isDemoId } from "@/lib/demo/demoSwitch";

import { emptyBoardText, toggledLike } from "./boardRules";
import { inTopTenth } from "./shareMoments";
import type { LikeState, SocialPeriod, SocialRow, SocialSort } from "./types";
import { useLike, useSocialBoard } from "./useSocialBoard";

export type BoardView = ReturnType<typeof useBoardView>;

/** One board as it is shown, with the likes given since it was opened. */
export function useBoardView(period: SocialPeriod, sort: SocialSort) {
  const { configured } = useAuth();
  const user = useSignedIn();
  const signedIn = user !== null;
  const { board, error, loading, refresh } = useSocialBoard(period, sort, signedIn);
  const sendLike = useLike();
  const [overrides, setOverrides] = useState<Record<string, LikeState>>({});

  const demo = DEMO_ENABLED && (!signedIn || (!loading && !board?.rows.length));
  const shown = demo ? demoSocialBoard(period, sort) : board;
  const you = shown?.you ?? null;

  const like = ({ id, liked, likes }: SocialRow) => {
    const show = (state: LikeState) => setOverrides((held) => ({ ...held, [id]: state }));
    const next = toggledLike({ liked, likes });
    if (isDemoId(id)) show(next);
    else if (user && user.userId !== id) {
      show(next);
      sendLike(user.token, id, next.liked).then(show, () => show({ liked, likes }));
    }
  };

  return {
    rows: (shown?.rows ?? []).map((row) => ({ ...row, ...overrides[row.id] })),
    you,
    userId: user?.userId,
    signedIn,
    configured,
    demo,
    error,
    emptyText: emptyBoardText({ signedIn, configured, loading, period, sort }),
    onTop: !demo && sort !== "sup" && inTopTenth(you?.rank ?? null, board?.participants ?? 0),
    refresh,
    like,
  };
}
