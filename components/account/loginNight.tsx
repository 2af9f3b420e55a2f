import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { LaunchNight } from "@/components/launch/launchNight";
import { LAUNCH_GUTTER } from "@/ui/motionKit";
import { MaxAppWidth } from "@/ui/theme";

/** The launch story's night, quiet: its stars twinkle but don't follow the finger. */
export function LoginNight({ children }: { children: ReactNode }) {
  return (
    <LaunchNight glow={1}>
      <SafeAreaView edges={["top", "bottom"]} style={styles.frame}>
        {children}
      </SafeAreaView>
    </LaunchNight>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, width: "100%", maxWidth: MaxAppWidth, alignSelf: "center", paddingHorizontal: LAUNCH_GUTTER },
});
