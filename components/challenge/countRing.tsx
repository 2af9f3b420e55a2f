import { StyleSheet, Text, View } from "react-native";
import Animated, { type DerivedValue, useAnimatedStyle, useDerivedValue } from "react-native-reanimated";

import { after, timing, useFollowing } from "@/ui/animate";
import { CheckGlyph } from "@/ui/checkGlyph";
import { ProgressRing } from "@/ui/progressRing";
import { placesFor, RollingNumber } from "@/ui/rollingNumber";
import type { ProgressLook } from "@/ui/tones";
import { Type, TypeSize } from "@/ui/type";

const SIZE = 56;
const CHECK = 26;

type CountRingProps = { ratio: DerivedValue<number>; shown: number; days: number; look: ProgressLook; label: string };

/** Ring and digits follow one ratio; with the last night the count gives way to a check mark. */
export function CountRing({ ratio, shown, days, look, label }: CountRingProps) {
  const draw = useFollowing(
    days > 0 && shown >= days ? 1 : 0,
    (to) => (to === 1 ? after(420, timing(1, 420)) : timing(0, 160)),
    (to) => (to === 1 ? 1 : timing(0, 160)),
  );
  const count = useDerivedValue(() => ratio.get() * days);
  const fading = useAnimatedStyle(() => ({ opacity: 1 - draw.get() }));
  return (
    <View style={styles.ring}>
      <View style={StyleSheet.absoluteFill}>
        <ProgressRing color={look.ring} progress={ratio} size={SIZE} thickness={6} track={look.track} />
      </View>
      <Animated.View style={[styles.count, fading]}>
        <RollingNumber
          fontSize={TypeSize.subheading}
          label={label}
          places={placesFor(days)}
          style={[Type.figure, { color: look.ink }]}
          value={count}
        />
        <Text allowFontScaling={false} aria-hidden style={[Type.tiny, { color: look.muted }]}>
          /{days}
        </Text>
      </Animated.View>
      <View style={styles.check}>
        <CheckGlyph color={look.ring} progress={draw} size={CHECK} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, alignItems: "center", justifyContent: "center" },
  count: { flexDirection: "row", alignItems: "center" },
  check: { position: "absolute", width: CHECK, height: CHECK },
});
