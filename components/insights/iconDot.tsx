import { StyleSheet, Text, View } from "react-native";

import { usePalette } from "@/ui/theme";

export function IconDot({ emoji, size = 32 }: { emoji: string; size?: number }) {
  const { lavender, text } = usePalette();
  return (
    <View
      aria-hidden
      style={[styles.dot, { width: size, height: size, borderRadius: size / 2, backgroundColor: lavender }]}
    >
      <Text allowFontScaling={false} style={{ color: text, fontSize: size / 2 }}>
        {emoji}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  dot: { alignItems: "center", justifyContent: "center" },
});
