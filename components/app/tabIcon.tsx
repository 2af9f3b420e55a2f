import { StyleSheet, View } from "react-native";

import { AppIcon, type IconName } from "@/ui/appIcon";
import { useTabTone } from "@/ui/tones";

type Props = { name: IconName; color: string; active?: boolean };

export function TabIcon({ name, color, active = false }: Props) {
  const tone = useTabTone();
  return (
    <View style={[styles.pill, active && { backgroundColor: tone.pill }]}>
      <AppIcon name={name} size={24} color={color} surface="night" selected={active} />
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { paddingHorizontal: 14, paddingVertical: 4, borderRadius: 999, alignItems: "center" },
});
