import { Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { type Rarity, RARITY_COLORS, RARITY_LABELS } from "@/lib/companion/collectibles";
import { Type } from "@/ui/type";

export function RarityLabel({ rarity }: { rarity: Rarity }) {
  const { t } = useI18n();
  return (
    <Text style={[Type.captionStrong, { color: RARITY_COLORS[rarity], letterSpacing: 1.2 }]}>
      {t(RARITY_LABELS[rarity])}
    </Text>
  );
}
