import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useTell } from "@/lib/app/useTell";
import { confirmed } from "@/lib/http/confirmed";

import { equipBox, fetchBoxes, openBox } from "./api";
import type { IpBox } from "./collectibles";

async function findBox(token: string, id: string, done: (box: IpBox) => boolean): Promise<IpBox | null> {
  const { boxes } = await fetchBoxes(token);
  return boxes.find((box) => box.id === id && done(box)) ?? null;
}

/** Opening and equipping; `reload` is called after either has changed the boxes. */
export function useBoxActions(reload: () => void) {
  const { t } = useI18n();
  const signedIn = useSignedIn();
  const tell = useTell();
  const [opening, setOpening] = useState<string | null>(null);
  const [revealed, setRevealed] = useState<IpBox | null>(null);
  const tellFailure = () => tell(t("ipBoxTitle"), t("networkError"));

  return {
    opening,
    revealed,
    closeReveal: () => setRevealed(null),
    async open(id: string) {
      if (!signedIn) return;
      setOpening(id);
      const { token } = signedIn;
      const opened = confirmed(
        () => openBox(token, id),
        () => findBox(token, id, ({ status }) => status === "opened"),
        `open ${id}`,
      );
      await opened.then((box) => {
        setRevealed(box);
        reload();
      }, tellFailure);
      setOpening(null);
    },
    async equip(id: string) {
      if (!signedIn) return;
      const { token } = signedIn;
      const equipped = confirmed<unknown>(
        () => equipBox(token, id),
        () => findBox(token, id, (box) => box.equipped),
      );
      await equipped.then(reload, tellFailure);
    },
  };
}
