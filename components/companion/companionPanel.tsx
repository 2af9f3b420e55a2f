import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { type Bond, BOND_STEP, IP_NAMES, type IpId, type Rarity } from "@/lib/companion/collectibles";
import { progressDots } from "@/lib/companion/perch";
import { useCompanionShare } from "@/lib/companion/useCompanionShare";
import { useCompanionTalk } from "@/lib/companion/useCompanionTalk";
import { useIpBoxes } from "@/lib/companion/useIpBoxes";
import { inTurn, spring } from "@/ui/animate";
import { Appear } from "@/ui/appear";
import { PrimaryButton, SecondaryButton } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { ShareKey } from "@/ui/iconKey";
import { Pressable } from "@/ui/pressable";
import { Heading, Note, Paragraph, Subheading } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";

import { IpArt } from "./ipArt";
import { NoCompanion } from "./noCompanion";
import { RarityLabel } from "./rarityLabel";

const SWELL = { damping: 10, stiffness: 230 };
const SETTLE = { damping: 13, stiffness: 230 };

export function CompanionPanel() {
  const { companion, bond, ...boxes } = useIpBoxes();
  if (!companion?.rarity) return <NoCompanion {...boxes} />;
  return <Equipped bond={bond} ipId={companion.ipId} rarity={companion.rarity} />;
}

function Equipped({ ipId, rarity, bond }: { ipId: IpId; rarity: Rarity; bond: Bond | null }) {
  const { t } = useI18n();
  const { line, pet, talk } = useCompanionTalk();
  const share = useCompanionShare(ipId, rarity);
  const scale = useSharedValue(1);
  const bouncing = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const withBounce = (say: () => void) => () => {
    scale.set(inTurn(spring(1.12, SWELL), spring(1, SETTLE)));
    say();
  };

  return (
    <View style={styles.panel}>
      <View style={styles.stage}>
        <ShareKey label={t("companionShareButton")} onPress={share} style={styles.share} />
        <ThemeGlass padding={12} radius={20} style={styles.bubble}>
          <Paragraph live style={styles.centred}>
            {line}
          </Paragraph>
        </ThemeGlass>
        <Pressable accessibilityLabel={t("companionPet")} accessibilityRole="button" onPress={withBounce(pet)}>
          <Animated.View style={bouncing}>
            <IpArt id={ipId} rarity={rarity} size={200} />
          </Animated.View>
        </Pressable>
        <View style={styles.names}>
          <Heading style={styles.centred}>{t(IP_NAMES[ipId])}</Heading>
          <RarityLabel rarity={rarity} />
        </View>
      </View>
      <Appear>
        <BondCard bond={bond} />
      </Appear>
      <Appear index={1} style={styles.actions}>
        <PrimaryButton label={t("companionTalk")} onPress={withBounce(talk)} />
        <SecondaryButton label={t("companionPet")} onPress={withBounce(pet)} />
        <SecondaryButton label={t("companionBedtime")} onPress={() => open("/bedtime-reminder")} />
      </Appear>
    </View>
  );
}

function BondCard({ bond }: { bond: Bond | null }) {
  const { t } = useI18n();
  const { lavender } = usePalette();
  const { ring } = useRevozTone();
  return (
    <ThemeGlass radius={22} style={styles.bond}>
      <Subheading>{t("companionBond", { value0: bond?.level ?? 1 })}</Subheading>
      <View style={styles.dots}>
        {progressDots(bond?.progress ?? 0, bond?.step ?? BOND_STEP).map((filled, index) => (
          <View key={index} style={[styles.dot, { backgroundColor: filled ? ring : lavender }]} />
        ))}
      </View>
      <Note>{t("companionBondHint")}</Note>
    </ThemeGlass>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 14 },
  stage: { alignItems: "center", gap: 12 },
  share: { position: "absolute", top: 0, right: 0, zIndex: 1 },
  // Room for two lines, so that the character stays under the finger that pets it.
  bubble: { minHeight: 68, justifyContent: "center", marginHorizontal: 44 },
  centred: { textAlign: "center" },
  names: { alignItems: "center", gap: 2 },
  bond: { gap: 10 },
  dots: { flexDirection: "row", gap: 6 },
  dot: { flex: 1, height: 8, borderRadius: 4 },
  actions: { gap: 10 },
});
