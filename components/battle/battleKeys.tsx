import { View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { IconKey, ShareKey } from "@/ui/iconKey";

import { battleStyles } from "./battleKit";

export const BATTLE_KEYS_WIDTH = 84;

export function BattleKeys({ id }: { id: string }) {
  const { t } = useI18n();
  return (
    <View style={battleStyles.row}>
      <ShareKey label={t("scxBattleShare")} onPress={() => open({ pathname: "/battle/share/[id]", params: { id } })} />
      <IconKey
        accessibilityLabel={t("battleLeaders")}
        glyph="battle"
        hitSlop={10}
        onPress={() => open({ pathname: "/battle/leaders/[id]", params: { id } })}
        size="compact"
      />
    </View>
  );
}
