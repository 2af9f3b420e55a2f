import type { Ref } from "react";
import { type ScrollView, type ScrollViewProps } from "react-native";

import { ScrollArea } from "./scrollArea";
import { Spacing } from "./theme";

type RailProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** With it the rail comes to rest at the start of a card. */
  cardWidth?: number;
  gap?: number;
  /** The side margin of what it stands in: the rail runs through it to the edge. */
  margin?: number;
};

/** Cards or chips in one row that scrolls sideways. */
export function Rail({
  cardWidth,
  gap = 12,
  margin = Spacing.four,
  style,
  contentContainerStyle,
  ...scroll
}: RailProps) {
  return (
    <ScrollArea
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      {...(cardWidth ? { decelerationRate: "fast", snapToInterval: cardWidth + gap } : null)}
      {...scroll}
      contentContainerStyle={[{ gap, paddingHorizontal: margin }, contentContainerStyle]}
      style={[{ flexGrow: 0, flexShrink: 0, marginHorizontal: -margin }, style]}
    />
  );
}
