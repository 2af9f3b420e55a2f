import { type TranslationKey, useI18n } from "@/i18n/language";
import { useSignedIn, useSignedInCall } from "@/lib/account/useSignedIn";
import { ApiError } from "@/lib/app/appError";
import { open } from "@/lib/app/navigation";
import { useAction } from "@/lib/app/useAction";
import { useSupSummary } from "@/lib/sup/supSummary";
import { showDialog } from "@/ui/dialogQueue";

import { joinBattle } from "./api";
import type { BattleView } from "./useBattle";

function refusalOf(failure: unknown): TranslationKey {
  const status = failure instanceof ApiError ? failure.status : null;
  if (status === 402) return "battleShort";
  return status === 409 ? "battleClosed" : "networkError";
}

export function useJoinBattle(id: string, { loading, reload }: BattleView) {
  const { t } = useI18n();
  const signedIn = useSignedIn() !== null;
  const call = useSignedInCall();
  const wallet = useSupSummary();
  const { busy, run } = useAction();

  const enter = () =>
    call((token) => joinBattle(token, id))
      .then(reload, (failure) => showDialog(t("battleTitle"), t(refusalOf(failure))))
      // Also after a failure: the fee may be paid and only the reply lost.
      .then(wallet.refresh);

  return {
    signedIn,
    busy: busy || (signedIn && loading),
    join: () => (signedIn ? void run(enter, "networkError") : open("/login")),
  };
}
