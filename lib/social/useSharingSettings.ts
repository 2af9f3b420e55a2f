import { useEffect, useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useScreenResource } from "@/lib/app/screenResource";
import { useAction } from "@/lib/app/useAction";
import { showDialog } from "@/ui/dialogQueue";

import { fetchSharing, setSharing } from "./api";
import type { SharingSettings } from "./types";

const UNKNOWN: SharingSettings = { publicSleep: false, publicMethods: true };

/** A change shows at once, and is taken back when the server doesn't accept it. */
export function useSharingSettings() {
  const { t } = useI18n();
  const user = useSignedIn();
  const stored = useScreenResource({
    key: "socialSharing",
    fetch: fetchSharing,
    fallback: "socialSharingError",
    keepSession: true,
  });
  const saving = useAction();
  const [wanted, setWanted] = useState(UNKNOWN);
  const settings = saving.busy ? wanted : (stored.data ?? UNKNOWN);

  // Settings that arrive later make the text of a failed save out of date.
  const { setError } = saving;
  useEffect(() => setError(null), [stored.data, setError]);

  const save = (change: Partial<SharingSettings>) => {
    if (!user) return;
    void saving.run(async () => {
      const next = { ...settings, ...change };
      setWanted(next);
      const { rewarded, ...saved } = await setSharing(user.token, next.publicSleep, next.publicMethods);
      // This also drops a load that is still under way: its answer is older.
      stored.setData(saved);
      if (rewarded) showDialog(t("socialSharingTitle"), t("socialSharingRewarded", { value0: rewarded }));
    }, "socialSharingError");
  };

  return {
    ...settings,
    userId: user?.userId,
    locked: saving.busy || stored.data === null,
    /** Why the settings are unknown; until they come, the switches are locked. */
    loadError: stored.data ? null : stored.error,
    reload: stored.refresh,
    error: saving.busy || !stored.data ? null : (saving.error ?? stored.error),
    save,
  };
}
