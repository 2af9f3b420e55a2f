import { router, useGlobalSearchParams } from "expo-router";
import { useEffect, useEffectEvent } from "react";

import { useI18n } from "@/i18n/language";
import { useArrival, useArrived, useWayToNight } from "@/lib/app/navigation";
import { useAlarmHasRung } from "@/lib/night/useRingingAlarm";
import { showDialog } from "@/ui/dialogQueue";

import { appLinkRoute, onPendingLink, type PendingLink, restorePendingLink, takePendingLink } from "./pendingLink";

const QUESTIONS = {
  dorm: { title: "aplDormTitle", body: "aplDormBody", accept: "aplDormOpen" },
  invite: { title: "aplInviteTitle", body: "aplInviteBody", accept: "aplInviteOpen" },
} as const;

/** Follows the link that waits, and every later one, while the person can use the app. */
export function useAppLinks(enabled: boolean, dormsEnabled: boolean): void {
  const { t } = useI18n();
  const arrived = useArrived(enabled);
  const arriveAt = useArrival();
  const hasRung = useAlarmHasRung();
  const showNight = useWayToNight();
  const inAddress = useGlobalSearchParams().ref !== undefined;
  const follow = useEffectEvent(({ link, source }: PendingLink) => {
    if (hasRung()) return showNight();
    if (link.kind === "dorm" && !dormsEnabled) return;
    // Always a screen of its own: one that is already open belongs to another link.
    const push = () => arriveAt(appLinkRoute(link));
    if (source !== "clipboard") return push();
    // Copying a link is not yet the wish to follow it.
    const { title, body, accept } = QUESTIONS[link.kind];
    showDialog(t(title), t(body, { value0: link.code }), [
      { text: t("aplLater"), style: "cancel" },
      { text: t(accept), onPress: push },
    ]);
  });

  // A browser's address would open the invite again with every reload, also after Back: so it goes first.
  useEffect(() => {
    if (arrived && inAddress) router.setParams({ ref: undefined });
  }, [arrived, inAddress]);

  useEffect(() => {
    if (!arrived || inAddress) return undefined;
    let stopped = false;
    const take = async () => {
      const pending = await takePendingLink();
      if (!pending) return;
      if (stopped) await restorePendingLink(pending);
      else follow(pending);
    };
    const unsubscribe = onPendingLink(() => void take());
    void take();
    return () => {
      stopped = true;
      unsubscribe();
    };
  }, [arrived, inAddress]);
}
