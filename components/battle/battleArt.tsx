import { Image } from "expo-image";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

export const BATTLE_ART = require("@/assets/battle/vs-trophy-beds.png");

type BattleArtProps = { height: number; background?: string; style?: StyleProp<ViewStyle> };

export function BattleArt({ height, background = "transparent", style }: BattleArtProps) {
  return (
    <View aria-hidden style={[styles.band, { backgroundColor: background }, style]}>
      <Image
        accessibilityLabel=""
        cachePolicy="memory-disk"
        contentFit="contain"
        source={BATTLE_ART}
        style={{ width: "100%", height }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { alignItems: "center", justifyContent: "center", overflow: "hidden", pointerEvents: "none" },
});
