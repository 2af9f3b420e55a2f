import { Text } from "react-native";

import { useI18n } from "@/i18n/language";
import type { CampaignReward } from "@/lib/campaigns/types";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

export function RewardLine({ reward }: { reward: CampaignReward }) {
  const { t } = useI18n();
  const { gold } = usePalette();
  if (reward.type !== "sup") return null;
  return (
    <Text style={[Type.captionStrong, { color: gold }]}>{t("campaignRewardPerDay", { amount: reward.amount })}</Text>
  );
}
