import type { Ref } from "react";
import { type ScrollView, type ScrollViewProps, StyleSheet } from "react-native";

import { ScrollArea } from "@/ui/scrollArea";
import { Spacing } from "@/ui/theme";

/** The part of the editor that scrolls; it takes the page's margin inside, so that nothing is cut at the sides. */
export function EditorScroll({ scrollRef, ...scroll }: ScrollViewProps & { scrollRef: Ref<ScrollView> }) {
  return (
    <ScrollArea
      ref={scrollRef}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={styles.scroll}
      {...scroll}
    />
  );
}

const styles = StyleSheet.create({
  scroll: { marginHorizontal: -Spacing.three },
  content: { gap: 12, paddingTop: 4, paddingBottom: 32, paddingHorizontal: Spacing.three },
});
