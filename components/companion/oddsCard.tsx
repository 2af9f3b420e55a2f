import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type BoxOdds, IP_NAMES, RARITY_COLORS, RARITY_LABELS } from "@/lib/companion/collectibles";
import type { useOdds } from "@/lib/companion/useIpBoxes";
import { ChipRow, Tag } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { Divider } from "@/ui/listRow";
import { Loaded } from "@/ui/loadState";
import { spokenAs } from "@/ui/spoken";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { Type } from "@/ui/type";

import { HiddenIp, IpArt } from "./ipArt";

export function OddsCard({ odds }: { odds: ReturnType<typeof useOdds> }) {
  const { t } = useI18n();
  return (
    <ThemeGlass style={styles.card}>
      <Subheading>{t("ipOddsTitle")}</Subheading>
      <Loaded resource={odds}>{(data) => <OddsTable odds={data} />}</Loaded>
    </ThemeGlass>
  );
}

function OddsTable({ odds }: { odds: BoxOdds }) {
  const { t, formatNumber } = useI18n();
  const share = (percent: number) => formatNumber(percent / 100, { style: "percent", maximumFractionDigits: 2 });
  return (
    <>
      <ChipRow>
        {odds.rarities.map(({ rarity, percent }) => (
          <Tag
            key={rarity}
            icon={<View style={[styles.swatch, { backgroundColor: RARITY_COLORS[rarity] }]} />}
            label={`${t(RARITY_LABELS[rarity])} ${share(percent)}`}
          />
        ))}
      </ChipRow>
      <Divider />
      {odds.items.map(({ id, hidden, rarity, percent }, index) => {
        const known = hidden || id === "hidden" ? null : id;
        const name = t(known ? IP_NAMES[known] : "ipHiddenUnknown");
        const label = t(RARITY_LABELS[rarity]);
        return (
          <View key={index} {...spokenAs(`${name}, ${label}, ${share(percent)}`)} style={styles.row}>
            {known ? <IpArt id={known} rarity={rarity} size={36} /> : <HiddenIp size={36} />}
            <View style={styles.words}>
              <Paragraph>{name}</Paragraph>
              <Text style={[Type.microStrong, { color: RARITY_COLORS[rarity] }]}>{label}</Text>
            </View>
            <Paragraph style={Type.figure}>{share(percent)}</Paragraph>
          </View>
        );
      })}
      <Note>{t("ipOddsNote", { value0: odds.version })}</Note>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  swatch: { width: 14, height: 14, borderRadius: 7 },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  words: { flex: 1 },
});
