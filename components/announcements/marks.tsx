import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import { useI18n } from "@/i18n/language";
import { Tag } from "@/ui/chip";

/** The same in either appearance. */
export const MarkColor = {
  unread: "#E5484D",
  newFill: "#FDE7E8",
  newInk: "#B4232A",
  importantFill: "#F6D27A",
  importantInk: "#3A2C0A",
} as const;

export function UnreadDot({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.dot, style]} />;
}

export function NewChip() {
  const { t } = useI18n();
  return <Tag fill={MarkColor.newFill} icon={<UnreadDot />} ink={MarkColor.newInk} label={t("announcementNew")} />;
}

export function ImportantChip() {
  const { t } = useI18n();
  return <Tag fill={MarkColor.importantFill} ink={MarkColor.importantInk} label={`🔥 ${t("annxImportant")}`} />;
}

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: MarkColor.unread, pointerEvents: "none" },
});
