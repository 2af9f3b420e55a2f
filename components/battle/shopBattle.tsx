import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { openBattle } from "@/lib/battle/destinations";
import { useBattles } from "@/lib/battle/useBattle";
import { GlassButton } from "@/ui/button";
import { Note } from "@/ui/text";

/** Leads from the box in the shop to a battle in which one can still be won. */
export function ShopBattle() {
  const { t, formatNumber } = useI18n();
  const battle = useBattles().data?.find(({ phase }) => phase !== "ended");
  if (!battle) return null;
  return (
    <View style={styles.offer}>
      <GlassButton label={t("ipShopBattle")} onPress={() => openBattle(battle.id)} />
      <Note style={styles.centred}>{t("ipShopBattleNote", { value0: formatNumber(battle.rewardSpots) })}</Note>
    </View>
  );
}

const styles = StyleSheet.create({ offer: { gap: 8 }, centred: { textAlign: "center" } });
