import type { ReactNode } from "react";
import { Platform, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from "react-native";

import { Backdrop } from "./backdrop";
import { ScrollArea } from "./scrollArea";
import { MaxAppWidth, Spacing, usePalette } from "./theme";
import { useStepFocus } from "./useStepFocus";

const TABLET_WIDTH = 1024;
const SHADE = "rgba(8, 6, 16, 0.72)";

type DialogFrameProps = {
  /** Tells one content of the same card from the next. */
  step?: unknown;
  /** A tap beside the card. */
  onDismiss: () => void;
  /** On phones, makes that tap a button of this name for screen readers. */
  dismissLabel?: string;
  /** That button is disabled. */
  locked?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A card in the middle of a darkened window, for a `TopLayer`. */
export function DialogFrame({ onDismiss, dismissLabel, locked, step, contentStyle, children }: DialogFrameProps) {
  const { card } = usePalette();
  const { width } = useWindowDimensions();
  const desktop = Platform.OS === "web" && width > TABLET_WIDTH;
  return (
    <View style={styles.layer}>
      <Backdrop color={SHADE} disabled={locked} label={dismissLabel} onPress={onDismiss} />
      <View {...useStepFocus(step)} style={[styles.card, desktop && styles.column, { backgroundColor: card }]}>
        <ScrollArea alwaysBounceVertical={false} contentContainerStyle={[styles.content, contentStyle]}>
          {children}
        </ScrollArea>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: "center", padding: Spacing.four },
  card: { flexShrink: 1, overflow: "hidden", borderRadius: 28 },
  column: { alignSelf: "center", width: MaxAppWidth - 2 * Spacing.four },
  content: { paddingHorizontal: 22, paddingTop: 24, paddingBottom: 18 },
});
