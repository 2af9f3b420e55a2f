/*
 * Scrolling frame shared by the reading view and the closing view of a lesson. The children fill
 * the upper part and the panel follows in the same scroll area, so a long text pushes the panel
 * down instead of being covered by it.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useApp } from "@/lib/night/app";
import { BuddyImage } from "@/ui/brand";
import { ScrollArea } from "@/ui/scrollArea";
import { SurfaceAppearance } from "@/ui/theme";
import { useDeckColor } from "@/ui/tones";

/** A page to read above a dark panel to act in, over whose edge the companion peeks. */
export function LessonPage({ panel, children }: { panel: ReactNode; children: ReactNode }) {
  // Without a chosen buddy the image falls back on "rudu", so the panel is never drawn without a
  // companion.
  const { buddyId } = useApp();
  const { bottom } = useSafeAreaInsets();
  const backgroundColor = useDeckColor();
  return (
    <ScrollArea bounces={false} contentContainerStyle={styles.content}>
      <View style={styles.page}>{children}</View>
      <View style={[styles.panel, { backgroundColor, paddingBottom: bottom + 24 }]}>
        <View style={styles.buddy}>
          <BuddyImage id={buddyId ?? "rudu"} size={96} />
        </View>
        <SurfaceAppearance surface="night">{panel}</SurfaceAppearance>
      </View>
    </ScrollArea>
  );
}

/**
 * Both content and page grow, so with a short text the page takes the spare height and the panel
 * still ends at the bottom. The buddy is laid 70 points above the panel's top edge and lets
 * touches through to whatever it overlaps.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  page: { flexGrow: 1, gap: 12, paddingTop: 8, paddingHorizontal: 24, paddingBottom: 40 },
  panel: { gap: 14, paddingTop: 32, paddingHorizontal: 24, borderTopLeftRadius: 30, borderTopRightRadius: 30 },
  buddy: { position: "absolute", top: -70, right: 20, pointerEvents: "none" },
});
