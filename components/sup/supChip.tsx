import type { StyleProp, ViewStyle } from "react-native";

import { Tag } from "@/ui/chip";
import { RevozInk } from "@/ui/tones";

export function SupChip({ amount, style }: { amount: number; style?: StyleProp<ViewStyle> }) {
  return <Tag fill={RevozInk.gold} ink={RevozInk.onGold} label={`+${amount} SUP`} style={style} />;
}
