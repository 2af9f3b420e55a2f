import { useIsFocused } from "expo-router";
import { useEffect, useEffectEvent, useRef, useState } from "react";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { errorKey } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";
import { open } from "@/lib/app/navigation";
import { useApp } from "@/lib/night/app";
import { SECOND } from "@/lib/time/durations";
import { showDialog } from "@/ui/dialogQueue";

import { answerBedtimeReminderInvitation, shouldInviteBedtimeReminders } from "./bedtimeInvitation";
import { blockedNotice, syncBedtimeReminders } from "./syncBedtimeReminders";
import { usePlanReminderSteps } from "./usePlanReminderSteps";

/** Offers bedtime reminders once, at a quiet moment of the screen that calls it. */
export function useBedtimeReminderInvitation(enabled = true): void {
  const { t } = useI18n();
  const focused = useIsFocused();
  const { active } = useConnectivity();
  const { ready, buddyId, busy, isRecording } = useApp();
  const steps = usePlanReminderSteps();
  const known = ready && steps !== undefined;
  const mayShow = enabled && focused && active && known && Boolean(buddyId) && !busy && !isRecording;
  const [notice, setNotice] = useState<TranslationKey | null>(null);
  const openedEditor = useRef(false);

  const openEditor = useEffectEvent(() => {
    if (!mayShow || openedEditor.current) return;
    openedEditor.current = true;
    open("/bedtime-reminder");
  });

  const answer = useEffectEvent((accept: boolean) =>
    answerBedtimeReminderInvitation(accept, steps ?? null).then(
      (result) => (result === "needs-bedtime" ? openEditor() : setNotice(blockedNotice(result))),
      (failure: unknown) => setNotice(errorKey(failure, "pushSyncError")),
    ),
  );

  useEffect(() => {
    if (!mayShow) return undefined;
    let stopped = false;
    let withdraw: (() => void) | undefined;
    const decline = () => void answer(false);
    const invite = async () => {
      if (!(await shouldInviteBedtimeReminders().catch(() => false)) || stopped) return;
      const buttons = [
        { text: t("pushInviteLater"), style: "cancel", onPress: decline },
        { text: t("pushInviteEnable"), onPress: () => void answer(true) },
      ] as const;
      withdraw = showDialog(t("pushInviteTitle"), t("pushInviteBody"), buttons, { onDismiss: decline });
    };
    const timer = setTimeout(() => void invite(), SECOND);
    return () => {
      stopped = true;
      clearTimeout(timer);
      withdraw?.();
    };
  }, [mayShow, t]);

  /** The notice sends people to the system's settings, and they may come back having allowed the reminders there. */
  const latestNotice = useEffectEvent(async () => {
    if (notice !== "pushPermissionDenied" && notice !== "pushQuietPermission") return notice;
    return syncBedtimeReminders(steps ?? null).then(blockedNotice, () => notice);
  });

  useEffect(() => {
    if (!mayShow || !notice) return undefined;
    let stopped = false;
    let withdraw: (() => void) | undefined;
    const clear = () => setNotice(null);
    const review = () => {
      clear();
      open("/info?topic=notifications");
    };
    const tell = async () => {
      const latest = await latestNotice();
      if (stopped) return;
      if (latest !== notice) return setNotice(latest);
      const buttons = [
        { text: t("gotIt"), style: "cancel", onPress: clear },
        { text: t("pushReviewSettings"), onPress: review },
      ] as const;
      withdraw = showDialog(t("notifications"), t(notice), buttons, { onDismiss: clear });
    };
    void tell();
    return () => {
      stopped = true;
      withdraw?.();
    };
  }, [mayShow, notice, t]);
}
