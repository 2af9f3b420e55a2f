import { useEffect, useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useAction } from "@/lib/app/useAction";
import { useTell } from "@/lib/app/useTell";
import { useSupSummary } from "@/lib/sup/supSummary";

import { fetchSharing } from "./api";
import { loadInviteLog, markDeclined, markShown, mayInvite, saveInviteLog } from "./inviteLog";
import { saveSharing } from "./saveSharing";
import type { ShareMoment } from "./shareMoments";

/** The invitation counts as shown as soon as it appears, whatever the answer. */
export function useShareInvite(moment: ShareMoment | null) {
  const { t } = useI18n();
  const user = useSignedIn();
  const wallet = useSupSummary();
  const [visible, setVisible] = useState(false);
  const { busy, run } = useAction();
  const tell = useTell();

  useEffect(() => {
    if (!user || !moment) return undefined;
    const cancel = new AbortController();
    Promise.all([fetchSharing(user.token, cancel.signal), loadInviteLog(user.userId)])
      .then(([{ publicSleep }, log]) => {
        const now = Date.now();
        if (cancel.signal.aborted || publicSleep || !mayInvite(log, moment, now)) return;
        setVisible(true);
        void saveInviteLog(user.userId, (stored) => markShown(stored, moment, now));
      })
      .catch(() => undefined);
    return () => cancel.abort();
  }, [user, moment]);

  const answer = async (token: string, publicMethods: boolean) => {
    const message = await saveSharing(token, { publicSleep: true, publicMethods }).then(
      ({ rewarded }) => {
        setVisible(false);
        if (rewarded) wallet.refresh();
        return rewarded ? t("socialSharingRewarded", { value0: rewarded }) : t("shareInviteDone");
      },
      () => t("socialSharingError"),
    );
    tell(t("socialSharingTitle"), message);
  };
  const accept = (publicMethods: boolean) =>
    user && void run(() => answer(user.token, publicMethods), "socialSharingError");

  const decline = () => {
    setVisible(false);
    if (user) void saveInviteLog(user.userId, markDeclined);
  };

  return { visible: visible && user !== null, busy, accept, decline };
}
