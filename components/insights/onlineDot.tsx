import { View } from "react-native";

import { usePalette } from "@/ui/theme";

export function OnlineDot() {
  return <View style={{ width: 7, height: 7, borderRadius: 4, backgroundColor: usePalette().success }} />;
}
