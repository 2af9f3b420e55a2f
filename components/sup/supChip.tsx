import type { StyleProp, ViewStyle } from "react-native";

import { Tag } from "@/ui/chip";
import { RevozGold } from "@/ui/tones";

export function SupChip({ amount, style }: { amount: number; style?: StyleProp<ViewStyle> }) {
  return <Tag fill={RevozGold.gold} ink={RevozGold.onGold} label={`+${amount} SUP`} style={style} />;
}
