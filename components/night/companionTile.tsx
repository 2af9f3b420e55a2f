import { StyleSheet, View } from "react-native";

import { IpArt } from "@/components/companion/ipArt";
import { useI18n } from "@/i18n/language";
import { type EquippedCompanion, IP_NAMES } from "@/lib/companion/collectibles";
import { spokenAs } from "@/ui/spoken";
import { NightColor } from "@/ui/tones";

export function CompanionTile({ ipId, rarity }: EquippedCompanion) {
  const { t } = useI18n();
  return (
    <View {...spokenAs(t("sleepCompanionWith", { value0: t(IP_NAMES[ipId]) }))} style={styles.tile}>
      <IpArt id={ipId} rarity={rarity} size={30} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: 40,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 20,
    backgroundColor: NightColor.card,
  },
});
