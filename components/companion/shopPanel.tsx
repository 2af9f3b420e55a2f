import { StyleSheet, View } from "react-native";

import { ShopBattle } from "@/components/battle/shopBattle";
import { List, Row } from "@/components/profile/settingsRows";
import { useI18n } from "@/i18n/language";
import { useIpBoxes, useOdds } from "@/lib/companion/useIpBoxes";
import { AppIcon } from "@/ui/appIcon";
import { BuddyImage } from "@/ui/brand";
import { Heading, Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";

import { SealedBox } from "./ipArt";
import { IpShowcase } from "./polaroidStack";

const HALO = "rgba(201,182,218,0.16)";

export function ShopPanel({ onBoxes, onCompanion }: { onBoxes: () => void; onCompanion: () => void }) {
  const { t } = useI18n();
  const { textMuted } = usePalette();
  const odds = useOdds().data;
  const { boxes } = useIpBoxes();
  const opened = boxes.filter(({ status }) => status === "opened").length;
  const counts = { value0: opened, value1: boxes.length - opened };

  return (
    <View style={styles.panel}>
      <View style={styles.hero}>
        <View style={styles.halo} />
        <View style={styles.mascots}>
          <BuddyImage id="rudu" size={112} />
          <BuddyImage id="radad" size={112} />
        </View>
        <SealedBox size={150} />
      </View>
      <View style={styles.titles}>
        <Heading style={styles.centred}>{t("ipBoxName")}</Heading>
        <Note style={styles.centred}>{t("ipShopContainsBox")}</Note>
      </View>
      <List>
        <Row
          glyph={{ ios: "shippingbox", android: "inventory_2" }}
          label={t("ipShopStylesRow")}
          meta={odds ? t("ipShopStyles", { value0: odds.items.length }) : undefined}
          onPress={onBoxes}
        />
        <Row
          glyph="gift"
          label={t("ipShopMine")}
          meta={boxes.length > 0 ? t("ipShopMineCount", counts) : undefined}
          onPress={onBoxes}
        />
        <Row glyph={{ ios: "heart", android: "favorite" }} label={t("ipShopCompanion")} onPress={onCompanion} />
      </List>
      <IpShowcase />
      <View style={styles.note}>
        <AppIcon color={textMuted} name="info" size={16} />
        <Note style={styles.noteText}>{t("ipShopRepeat")}</Note>
      </View>
      <ShopBattle />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 14 },
  hero: { height: 250, alignItems: "center", justifyContent: "flex-end", paddingBottom: 6, pointerEvents: "none" },
  halo: {
    position: "absolute",
    bottom: 0,
    width: 320,
    maxWidth: "100%",
    height: 240,
    borderTopLeftRadius: 160,
    borderTopRightRadius: 160,
    backgroundColor: HALO,
  },
  mascots: { zIndex: 1, flexDirection: "row", marginBottom: -44 },
  titles: { gap: 4 },
  centred: { textAlign: "center" },
  note: { flexDirection: "row", gap: 8 },
  noteText: { flex: 1 },
});
