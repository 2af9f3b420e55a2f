import { Image } from "expo-image";
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import { Appear } from "@/ui/appear";
import type { BuddyPose } from "@/ui/brand";
import { ThemeGlass } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { ProgressBar } from "@/ui/progressBar";
import { Rail } from "@/ui/rail";
import { Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const CARD_WIDTH = 168;

export type HintItem<Id> = {
  id: Id;
  title: string;
  lead: string;
  progress?: number;
  art: BuddyPose["source"];
  /** Stands under the card; a tap on it doesn't open the hint. */
  extra?: ReactNode;
};

export function HintRail<Id extends string>({
  hints,
  onOpen,
}: {
  hints: readonly HintItem<Id>[];
  onOpen(id: Id): void;
}) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.block}>
      <Note accessibilityRole="header" aria-level={2}>
        {t("aip3HintsTitle")}
      </Note>
      <Rail cardWidth={CARD_WIDTH} contentContainerStyle={styles.rail} gap={10}>
        {hints.map(({ id, title, lead, progress, art, extra }, index) => (
          <Appear key={id} index={index} style={styles.hint}>
            <PressScale
              accessibilityLabel={spokenSentences([title, lead])}
              accessibilityRole="button"
              onPress={() => onOpen(id)}
            >
              <ThemeGlass padding={12} radius={22}>
                <View style={styles.content}>
                  <View style={styles.top}>
                    <Image
                      accessibilityIgnoresInvertColors
                      accessibilityLabel=""
                      contentFit="contain"
                      source={art}
                      style={styles.art}
                    />
                    <Text numberOfLines={2} style={styles.title}>
                      {title}
                    </Text>
                  </View>
                  <Text numberOfLines={2} style={styles.lead}>
                    {lead}
                  </Text>
                  {progress !== undefined && <ProgressBar progress={progress} />}
                </View>
              </ThemeGlass>
            </PressScale>
            {extra}
          </Appear>
        ))}
      </Rail>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    block: { gap: 10 },
    rail: { paddingBottom: 10 },
    hint: { width: CARD_WIDTH, gap: 8 },
    content: { minHeight: 94, gap: 8 },
    top: { flexDirection: "row", alignItems: "center", gap: 6 },
    art: { width: 40, height: 40, borderRadius: 12 },
    title: { ...Type.microStrong, flex: 1, color: palette.text },
    lead: { ...Type.micro, flexGrow: 1, color: palette.textMuted },
  });
