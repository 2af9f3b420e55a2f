import { StyleSheet, View } from "react-native";

import { IpArt } from "@/components/companion/ipArt";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { type EquippedCompanion, IP_NAMES } from "@/lib/companion/collectibles";
import type { DayPeriod } from "@/lib/companion/voice";
import { SCENE_OVERLAP } from "@/lib/home/homeLayout";
import { Pressable } from "@/ui/pressable";

import { BreathingArt } from "./breathingArt";

const SCENES = {
  morning: require("@/assets/home/scene-morning.png"),
  afternoon: require("@/assets/home/scene-afternoon.png"),
  evening: require("@/assets/home/scene-evening.png"),
};

type HomeSceneProps = { period: DayPeriod; companion: EquippedCompanion | null; width: number; height: number };

/** The picture of the time of day, which reaches over the deck. */
export function HomeScene({ period, companion, width, height }: HomeSceneProps) {
  return (
    <View pointerEvents="box-none" style={styles.scene}>
      <View pointerEvents="none">
        <BreathingArt anchor="bottom" height={height} source={SCENES[period]} width={width} />
      </View>
      {companion && <HomeCompanion {...companion} />}
    </View>
  );
}

function HomeCompanion({ ipId, rarity }: EquippedCompanion) {
  const { t } = useI18n();
  return (
    <Pressable
      accessibilityHint={t("meCompanion")}
      accessibilityLabel={t(IP_NAMES[ipId])}
      accessibilityRole="button"
      hitSlop={6}
      onPress={() => open("/companion")}
      style={({ pressed }) => [styles.badge, pressed && styles.pressed]}
    >
      <IpArt id={ipId} rarity={rarity} size={40} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  scene: { zIndex: 1, alignItems: "center", marginBottom: -SCENE_OVERLAP },
  badge: { position: "absolute", top: 8, left: 18, borderRadius: 12, boxShadow: "0 3px 10px rgba(34,25,53,0.16)" },
  pressed: { opacity: 0.85 },
});
