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
  const [overrides, setOverrides] = useState<Partial<Record<string, LikeState>>>({});

  const demo = DEMO_ENABLED && (!signedIn || (!loading && !board?.rows.length));
  const shown = demo ? demoSocialBoard(period, sort) : board;
  const you = shown?.you ?? null;

  const like = ({ id, liked, likes }: SocialRow) => {
    const next = toggledLike({ liked, likes });
    const show = () => setOverrides((held) => ({ ...held, [id]: next }));
    // From then on the board itself has it, or has what it was before.
    const settle = () => setOverrides((held) => (held[id] === next ? { ...held, [id]: undefined } : held));
    if (isDemoId(id)) show();
    else if (user && user.userId !== id) {
      show();
      sendLike(user.token, id, next.liked).then(settle, settle);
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
