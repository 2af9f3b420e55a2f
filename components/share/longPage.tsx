import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View, type ViewProps } from "react-native";

import type { ImageRef } from "@/lib/share/shareImage";
import type { ImageOwner } from "@/lib/share/useShareBasics";
import { ScrollArea } from "@/ui/scrollArea";

import { type LongTone, LongToneContext } from "./longTone";

export const LONG_WIDTH = 360;

export type LongImageProps = ImageOwner & { width: number };

export function useLongWidth(): number {
  return Math.floor(Math.min(LONG_WIDTH, useWindowDimensions().width - 16));
}

type LongPreviewProps = { scrollRef: ImageRef; width: number; children: ReactNode };

/** Shows a long image, and is what gets captured. */
export function LongPreview({ scrollRef, width, children }: LongPreviewProps) {
  return (
    <ScrollArea
      ref={scrollRef}
      removeClippedSubviews={false}
      showsVerticalScrollIndicator={false}
      style={[styles.preview, { width }]}
    >
      {children}
    </ScrollArea>
  );
}

type LongPageProps = { tone: LongTone; width: number; children: ReactNode; onLayout?: ViewProps["onLayout"] };

/** The root of a long image. */
export function LongPage({ tone, width, children, onLayout }: LongPageProps) {
  return (
    <LongToneContext value={tone}>
      <View collapsable={false} onLayout={onLayout} style={[styles.page, { width, backgroundColor: tone.page }]}>
        {children}
      </View>
    </LongToneContext>
  );
}

const styles = StyleSheet.create({
  preview: { flex: 1, alignSelf: "center" },
  page: { gap: 12, paddingBottom: 18, overflow: "hidden" },
});
