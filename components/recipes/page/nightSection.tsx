import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { Subheading } from "@/ui/text";
import { Spacing } from "@/ui/theme";
import { RevozInk } from "@/ui/tones";

import { ToneCard } from "./toneCard";

type NightSectionProps = { title: string; right?: ReactNode; featured?: boolean; children: ReactNode };

export function NightSection({ title, right, featured = false, children }: NightSectionProps) {
  return (
    <ToneCard style={featured && styles.featured} tone="night">
      <View style={styles.head}>
        <Subheading numberOfLines={1} style={styles.title}>
          {title}
        </Subheading>
        {right}
      </View>
      {children}
    </ToneCard>
  );
}

const styles = StyleSheet.create({
  featured: { borderColor: RevozInk.goldEdge },
  // What doesn't fit beside the title goes under it, so that neither is cut to nothing.
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: Spacing.two,
  },
  title: { flexShrink: 1 },
});
