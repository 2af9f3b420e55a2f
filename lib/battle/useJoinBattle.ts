import { type TranslationKey, useI18n } from "@/i18n/language";
import { useSignedIn, useSignedInCall } from "@/lib/account/useSignedIn";
import { ApiError, isGone } from "@/lib/app/appError";
import { useAction } from "@/lib/app/useAction";
import { useTell } from "@/lib/app/useTell";
import { signInAndReturn } from "@/lib/app/wayBack";
import { confirmed } from "@/lib/http/confirmed";
import { useSupSummary } from "@/lib/sup/supSummary";

import { fetchMyEntry, joinBattle } from "./api";

function refusalOf(failure: unknown): TranslationKey {
  const status = failure instanceof ApiError ? failure.status : null;
  if (status === 402) return "battleShort";
  if (isGone(failure)) return "battleGone";
  return status === 409 ? "battleClosed" : "networkError";
}

export function useJoinBattle(id: string, reload: () => void) {
  const { t } = useI18n();
  const signedIn = useSignedIn() !== null;
  const call = useSignedInCall();
  const wallet = useSupSummary();
  const { busy, run } = useAction();
  const tell = useTell();

  const enter = async () => {
    const join = () => call((token) => joinBattle(token, id)).then(() => true);
    const isIn = async () => (await call((token) => fetchMyEntry(token, id))).joined || null;
    await confirmed(join, isIn, `join ${id}`).catch((failure: unknown) =>
      tell(t("battleTitle"), t(refusalOf(failure))),
    );
    // After a refusal, too: the battle or the balance isn't what the screen showed.
    reload();
    wallet.refresh();
  };

  return {
    signedIn,
    busy,
    join: () =>
      signedIn ? void run(enter, "networkError") : signInAndReturn({ pathname: "/battle/[id]", params: { id } }),
  };
}
