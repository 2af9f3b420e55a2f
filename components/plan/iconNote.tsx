import { StyleSheet, View } from "react-native";
import { AppIcon, type AppIconProps } from "@/ui/appIcon";
import { Note } from "@/ui/text";
import { Spacing } from "@/ui/theme";

export function IconNote({ icon, text }: { icon: AppIconProps["name"]; text: string }) {
  return (
    <View style={styles.row}>
      <AppIcon name={icon} size={16} />
      <Note style={styles.text}>{text}</Note>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "flex-start", gap: Spacing.two },
  text: { flex: 1 },
});
