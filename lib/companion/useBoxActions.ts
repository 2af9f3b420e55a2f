import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { showDialog } from "@/ui/dialog";

import { equipBox, openBox } from "./api";
import type { IpBox } from "./collectibles";

/** Opening and equipping; `reload` is called after either has changed the boxes. */
export function useBoxActions(reload: () => void) {
  const { t } = useI18n();
  const signedIn = useSignedIn();
  const [opening, setOpening] = useState<string | null>(null);
  const [revealed, setRevealed] = useState<IpBox | null>(null);
  const tellFailure = () => showDialog(t("ipBoxTitle"), t("networkError"));

  return {
    opening,
    revealed,
    closeReveal: () => setRevealed(null),
    async open(id: string) {
      if (!signedIn) return;
      setOpening(id);
      await openBox(signedIn.token, id).then(({ box }) => {
        setRevealed(box);
        reload();
      }, tellFailure);
      setOpening(null);
    },
    async equip(id: string) {
      if (signedIn) await equipBox(signedIn.token, id).then(reload, tellFailure);
    },
  };
}
