import { useIsFocused } from "expo-router";
import type { ReactElement } from "react";
import { Platform, StyleSheet, View } from "react-native";

import { useOutOfReach } from "@/ui/outOfReach";

function InFront({ children }: { children: ReactElement }) {
  const reach = useOutOfReach(!useIsFocused());
  return (
    <View {...reach} style={styles.fill}>
      {children}
    </View>
  );
}

/** For a navigator: a browser would let the keyboard into the screens behind the open one. */
export const screenLayout =
  Platform.OS === "web" ? ({ children }: { children: ReactElement }) => <InFront>{children}</InFront> : undefined;

const styles = StyleSheet.create({ fill: { flex: 1 } });
