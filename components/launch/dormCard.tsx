import { Image } from "expo-image";
import { StyleSheet, Text, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { useIpLaunch } from "@/lib/features/launchCountdown";
import { FitText } from "@/ui/fitText";
import { LaunchColor, useLoop, Zzz } from "@/ui/motionKit";
import { IMAGE_ROLE } from "@/ui/spoken";
import { Type } from "@/ui/type";

/** A look into the rooms that friends share, with the day on which new companions move in. */
export function DormCard({ height }: { height: number }) {
  const { t, formatDate } = useI18n();
  const { launched, at } = useIpLaunch();
  const pan = useLoop(14_000);
  const panning = useAnimatedStyle(() => ({
    transform: [{ translateX: -8 + 18 * pan.get() }, { scale: 1.04 + 0.1 * pan.get() }],
  }));
  return (
    <View style={[styles.card, { height }]}>
      <Animated.View style={[StyleSheet.absoluteFill, panning]}>
        <Image
          accessible
          accessibilityRole={IMAGE_ROLE}
          accessibilityLabel={t("lfxDormA11y")}
          contentFit="cover"
          contentPosition={{ left: "50%", top: "68%" }}
          source={require("@/assets/cast/dorm-friends.png")}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      <Zzz left="30%" top="22%" size={16} />
      <Zzz left="62%" top="18%" size={14} delay={1100} />
      <View style={styles.row}>
        <FitText text={t("lfxDormLine")} minScale={0.8} boxStyle={styles.line} style={styles.lineText} />
        {!launched && (
          <View style={styles.tag}>
            <Text numberOfLines={1} style={styles.tagText}>
              {t("lfxDormIp", { value0: formatDate(at, { month: "numeric", day: "numeric" }) })}
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

const pill = { paddingHorizontal: 11, paddingVertical: 5, borderRadius: 999 } as const;

const styles = StyleSheet.create({
  card: { marginTop: 12, borderRadius: 24, overflow: "hidden", backgroundColor: LaunchColor.card },
  row: {
    position: "absolute",
    left: 12,
    right: 12,
    bottom: 10,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
  },
  line: { ...pill, backgroundColor: "rgba(27,20,41,0.85)" },
  lineText: { ...Type.captionStrong, color: LaunchColor.ink },
  tag: { ...pill, backgroundColor: LaunchColor.gold },
  tagText: { ...Type.micro, fontWeight: "900", color: LaunchColor.onGold },
});
