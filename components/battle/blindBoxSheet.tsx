import { StyleSheet, Text, View } from "react-native";

import { SealedBox } from "@/components/companion/ipArt";
import { IpLaunchTag } from "@/components/companion/ipLaunch";
import { useI18n } from "@/i18n/language";
import { useIpLaunchNote } from "@/lib/features/launchTexts";
import { Button } from "@/ui/button";
import { ChipRow } from "@/ui/chip";
import { NightGlass } from "@/ui/glass";
import { Sheet } from "@/ui/sheet";
import { Note, Paragraph, Title } from "@/ui/text";
import { HomeRevoz, NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { Pill } from "./battleKit";

type BlindBoxSheetProps = {
  visible: boolean;
  spots: number | null;
  canJoin: boolean;
  onClose: () => void;
  /** Null while no battle is known. */
  onBattle: (() => void) | null;
  onContents: () => void;
};

export function BlindBoxSheet({ visible, spots, canJoin, onClose, onBattle, onContents }: BlindBoxSheetProps) {
  const { t } = useI18n();
  const launchNote = useIpLaunchNote();
  const title = t("chbxBoxTitle");
  const close = t("chbxSheetClose");
  const contents = t("battleBoxContents");
  return (
    <Sheet closeLabel={close} label={title} onClose={onClose} style={styles.sheet} surface="night" visible={visible}>
      <View style={styles.row}>
        <SealedBox size={64} />
        <View style={styles.words}>
          <ChipRow style={styles.chips}>
            <Pill label={t("chbxBoxChip")} look="tinted" />
            <IpLaunchTag />
          </ChipRow>
          <Title numberOfLines={2}>{title}</Title>
        </View>
      </View>
      <Paragraph muted>{t("chbxSheetLead")}</Paragraph>
      {launchNote !== null && (
        <View style={styles.launch}>
          <Note style={styles.gold}>🗓 {launchNote}</Note>
        </View>
      )}
      <Steps spots={spots} />
      <Note>{t("chbxSheetNote")}</Note>
      {onBattle && <Button label={t(canJoin ? "chbxSheetGo" : "battleView")} onPress={onBattle} />}
      <View style={styles.links}>
        <Button accessibilityLabel={contents} hitSlop={8} label={`${contents} ›`} onPress={onContents} variant="text" />
        <Button hitSlop={8} ink={NightColor.muted} label={close} onPress={onClose} variant="text" />
      </View>
    </Sheet>
  );
}

function Steps({ spots }: { spots: number | null }) {
  const { t, formatNumber } = useI18n();
  const prize = t("chbxSheetStep3", { value0: spots === null ? "—" : formatNumber(spots) });
  return (
    <NightGlass radius={22} style={styles.steps}>
      {[t("chbxSheetStep1"), t("chbxSheetStep2"), prize].map((step, place) => (
        <View key={step} style={styles.row}>
          <View style={[styles.badge, step === prize && styles.goldBadge]}>
            <Text style={styles.number}>{place + 1}</Text>
          </View>
          <Paragraph style={styles.words}>{step}</Paragraph>
        </View>
      ))}
    </NightGlass>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: NightColor.page },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  words: { flex: 1, gap: 6 },
  chips: { alignItems: "center", gap: 6 },
  launch: { padding: 12, borderWidth: 1, borderRadius: 16, borderColor: HomeRevoz.line },
  gold: { color: RevozGold.gold },
  steps: { gap: 12 },
  badge: {
    alignItems: "center",
    justifyContent: "center",
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: NightColor.accent,
  },
  goldBadge: { backgroundColor: RevozGold.gold },
  number: { ...Type.caption, ...Type.figure, color: NightColor.onAccent },
  links: { flexDirection: "row", justifyContent: "space-between" },
});
