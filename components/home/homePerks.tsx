import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { usePerksNews } from "@/lib/home/perks";
import { inviteView } from "@/lib/invites/inviteView";
import { useSupSummary } from "@/lib/sup/supSummary";

import { DotKey } from "./dotKey";
import { type Perks, PerksSheet } from "./perksSheet";

export function HomePerks(perks: Perks) {
  const { t } = useI18n();
  const { rewarded, rule } = inviteView(useSupSummary().data, useSignedIn() !== null);
  const { news, markSeen } = usePerksNews({ rewarded, sealed: perks.sealed });
  const [shown, setShown] = useState(false);
  const show = () => {
    markSeen();
    setShown(true);
  };
  return (
    <>
      <DotKey dot={news} icon="gift" label={t(news ? "hpxPerksNew" : "hpxPerks")} onPress={show} />
      <PerksSheet {...perks} onClose={() => setShown(false)} rule={rule} visible={shown} />
    </>
  );
}
