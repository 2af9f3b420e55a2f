import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { Cloud, SkyInk, Stars } from "@/ui/nightSky";
import { useAppearance } from "@/ui/theme";

/** Less sky than this stays empty. */
const ROOM_FOR_CLOUDS = 90;

/** Left edge and top as shares of the sky, and the width in points. */
const CLOUDS = [
  [0.08, 0.46, 76],
  [0.62, 0.14, 118],
] as const;

/** The sky over the scene, as tall as the screen has height to spare. */
export function HomeSky() {
  const { scheme } = useAppearance();
  const [height, setHeight] = useState(0);
  const dark = scheme === "dark";
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      pointerEvents="none"
      style={styles.sky}
    >
      {height >= ROOM_FOR_CLOUDS && (
        <>
          {dark && <Stars style={styles.stars} />}
          {CLOUDS.map(([x, y, width]) => (
            <View key={x} style={[styles.cloud, { left: `${x * 100}%`, top: `${y * 100}%` }]}>
              <Cloud color={dark ? SkyInk.cloudNight : "#FFFFFF"} width={width} />
            </View>
          ))}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { flexGrow: 1 },
  stars: { opacity: 0.7 },
  cloud: { position: "absolute", opacity: 0.5 },
});
