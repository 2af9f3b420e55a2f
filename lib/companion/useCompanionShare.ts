import { useI18n } from "@/i18n/language";
import { referralUrl } from "@/lib/invites/inviteCode";
import { shareText } from "@/lib/share/shareImage";
import { useSupSummary } from "@/lib/sup/supSummary";
import { shareWithAnalytics } from "@/lib/usage/usageEvents";

import { IP_NAMES, type IpId, type Rarity, RARITY_LABELS } from "./collectibles";

/** Shows the character off, with the user's invite link. */
export function useCompanionShare(ipId: IpId, rarity: Rarity): () => void {
  const { t } = useI18n();
  const inviteCode = useSupSummary().data?.inviteCode;
  return () => {
    const character = `${t(RARITY_LABELS[rarity])} ${t(IP_NAMES[ipId])}`;
    const message = t("companionShare", { value0: character, value1: referralUrl(inviteCode) });
    shareWithAnalytics("invite", () => shareText(message)).catch(() => undefined);
  };
}
