import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { IP_NAMES, type IpBox, type IpId } from "@/lib/companion/collectibles";
import { useBoxActions } from "@/lib/companion/useBoxActions";
import { useIpBoxes, useOdds } from "@/lib/companion/useIpBoxes";
import { Appear } from "@/ui/appear";
import { PrimaryButton } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { ThemeGlass } from "@/ui/glass";
import { LoadFailed } from "@/ui/loadState";
import { PressScale } from "@/ui/pressScale";
import { Paragraph, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { IpArt, SealedBox } from "./ipArt";
import { OddsCard } from "./oddsCard";
import { Reveal } from "./reveal";

type OwnedBox = IpBox & { ipId: IpId };

const isOwned = (box: IpBox): box is OwnedBox => box.status === "opened" && box.ipId !== null;

export function BoxPanel({ onMeet }: { onMeet: () => void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { boxes, known, error, reload } = useIpBoxes();
  const odds = useOdds();
  const { opening, revealed, open, equip, closeReveal } = useBoxActions(reload);
  const sealed = boxes.filter(({ status }) => status === "sealed");
  const owned = boxes.filter(isOwned);
  // The list shows through the reveal, and mustn't give the character away.
  const surprise = revealed?.rarity ? revealed.id : null;

  return (
    <View style={styles.panel}>
      {error && <LoadFailed message={t(error)} onRetry={reload} />}
      {known && sealed.length + owned.length === 0 && (
        <Paragraph muted style={styles.none}>
          {t("ipBoxNoneYet")}
        </Paragraph>
      )}
      {sealed.length > 0 && (
        <Appear>
          <ThemeGlass style={styles.card}>
            <Subheading>{t("ipBoxSealed", { value0: sealed.length })}</Subheading>
            {sealed.map(({ id, source }) => (
              <View key={id} style={styles.row}>
                <SealedBox size={56} />
                <Paragraph style={styles.source}>
                  {t(source === "battle" ? "ipBoxFromBattle" : "ipBoxFromOther")}
                </Paragraph>
                <PrimaryButton
                  label={t("ipBoxOpen")}
                  loading={opening === id}
                  onPress={() => open(id)}
                  size="compact"
                />
              </View>
            ))}
          </ThemeGlass>
        </Appear>
      )}
      {owned.length > 0 && (
        <Appear index={1}>
          <ThemeGlass style={styles.card}>
            <Subheading>{t("ipBoxOwned")}</Subheading>
            <View style={styles.grid}>
              {owned
                .filter(({ id }) => id !== surprise)
                .map((box) => (
                  <OwnedTile key={box.id} box={box} onPress={box.equipped ? onMeet : () => equip(box.id)} />
                ))}
            </View>
          </ThemeGlass>
        </Appear>
      )}
      <Appear index={2}>
        <OddsCard odds={odds} />
      </Appear>
      <Reveal
        onClose={closeReveal}
        onMeet={() => {
          closeReveal();
          onMeet();
        }}
        value={revealed}
      />
    </View>
  );
}

function OwnedTile({ box: { ipId, rarity, equipped }, onPress }: { box: OwnedBox; onPress: () => void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <PressScale
      accessibilityRole="button"
      accessibilityState={{ selected: equipped }}
      onPress={onPress}
      scaleTo={0.94}
      style={styles.tile}
    >
      <IpArt id={ipId} rarity={rarity} size={84} />
      <FitText boxStyle={styles.nameBox} minScale={0.8} style={styles.name} text={t(IP_NAMES[ipId])} />
      <Text style={equipped ? styles.equipped : styles.choose}>{t(equipped ? "ipEquipped" : "ipEquip")}</Text>
    </PressScale>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    panel: { gap: 14 },
    none: { textAlign: "center" },
    card: { gap: 12 },
    row: { flexDirection: "row", alignItems: "center", gap: 12 },
    source: { flex: 1 },
    grid: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
    tile: { width: 96, alignItems: "center", gap: 4 },
    nameBox: { maxWidth: "100%" },
    name: { ...Type.microStrong, color: palette.text },
    equipped: { ...Type.microStrong, color: palette.brand },
    choose: { ...Type.micro, color: palette.textMuted },
  });
