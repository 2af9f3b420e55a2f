import { Stack, useIsFocused } from "expo-router";
import { StatusBar } from "expo-status-bar";
import { type ReactNode, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { useSharedValue } from "react-native-reanimated";
import { SafeAreaView } from "react-native-safe-area-context";

import { LaunchSky } from "@/components/launch/launchSky";
import { LAUNCH_GUTTER, LaunchColor, LaunchMotionProvider } from "@/components/launch/motionKit";
import { useConnectivity } from "@/lib/app/connectivity";
import { useReducedMotion } from "@/ui/animate";
import { MaxAppWidth } from "@/ui/theme";

/** The launch story's night, quiet: its stars twinkle but don't follow the finger. */
export function LoginNight({ children }: { children: ReactNode }) {
  const { active } = useConnectivity();
  const focused = useIsFocused();
  const reduce = useReducedMotion();
  const px = useSharedValue(0);
  const py = useSharedValue(0);
  const dim = useSharedValue(0);
  const live = active && focused && !reduce;
  const motion = useMemo(() => ({ live, reduce, px, py }), [live, reduce, px, py]);
  return (
    <LaunchMotionProvider value={motion}>
      <StatusBar style="light" />
      <Stack.Screen options={SKY_WIDE} />
      <View style={styles.page}>
        <LaunchSky glow={1} dim={dim} />
        <SafeAreaView edges={["top", "bottom"]} style={styles.frame}>
          {children}
        </SafeAreaView>
      </View>
    </LaunchMotionProvider>
  );
}

/** On a wide window the sky goes from edge to edge; what stands in it stays as narrow as any page. */
const SKY_WIDE = { contentStyle: { backgroundColor: LaunchColor.page } };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: LaunchColor.page },
  frame: { flex: 1, width: "100%", maxWidth: MaxAppWidth, alignSelf: "center", paddingHorizontal: LAUNCH_GUTTER },
});
