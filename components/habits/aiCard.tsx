import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import { type AiCardContent, aiCardTexts } from "@/lib/habits/aiCardTexts";
import type { Answer } from "@/lib/habits/questions";
import { useOptionalApp } from "@/lib/night/app";
import { useNightWords } from "@/lib/night/nightWords";
import { Chip } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { spokenAs } from "@/ui/spoken";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { CheckInCard } from "./checkInCard";

type AiCardProps = {
  content: AiCardContent;
  /** Nights of the last seven days. */
  recentNights: number;
  onCheckIn(): void;
  onExperiment(answer: Answer): void;
  onWhy(): void;
  onOpenProfile(): void;
};

/** The assistant's one message on the home screen, with the one action that fits it. */
export function AiCard({ content, recentNights, onCheckIn, onExperiment, onWhy, onOpenProfile }: AiCardProps) {
  const { t } = useI18n();
  const words = useNightWords(useOptionalApp()?.summary);
  const styles = useThemeStyles(createStyles);
  if (content.kind === "checkin") {
    return <CheckInCard compact={content.compact} onCheckIn={onCheckIn} questions={content.questions} />;
  }

  const { mark, kind, headline, detail, basis } = aiCardTexts(words, content, recentNights);
  const label = spokenSentences([t("homeZevivuAi"), kind, headline, detail, basis]);
  const message = (
    <View aria-hidden style={styles.message}>
      <View style={[styles.disc, styles.mark]}>
        <Text style={styles.glyph}>✦</Text>
      </View>
      <View style={styles.words}>
        <Text numberOfLines={3} style={styles.headline}>
          {headline}
        </Text>
        <Text numberOfLines={2} style={styles.basis}>{`${mark} ${basis ?? kind}`}</Text>
      </View>
    </View>
  );

  if (content.kind === "experiment") {
    return (
      <ThemeGlass padding={14} style={[styles.card, styles.wrapping]}>
        {/* The buttons stand outside the labelled view, or iOS would hide them from screen readers. */}
        <View {...spokenAs(label)} style={styles.question}>
          {message}
        </View>
        <View style={styles.answers}>
          <Chip height={32} hitSlop={6} label={t("homeAnswerYes")} onPress={() => onExperiment("yes")} />
          <Chip height={32} hitSlop={6} label={t("homeAnswerNo")} onPress={() => onExperiment("no")} />
        </View>
      </ThemeGlass>
    );
  }
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      onPress={content.kind === "empty" ? onOpenProfile : onWhy}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <ThemeGlass padding={14} style={styles.card}>
        {message}
        <View aria-hidden style={styles.disc}>
          <Text style={styles.glyph}>›</Text>
        </View>
      </ThemeGlass>
    </Pressable>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: 76 },
    // On a phone the answers go below the question, which would be cut off beside them.
    wrapping: { flexWrap: "wrap", justifyContent: "flex-end" },
    question: { flexDirection: "row", flexGrow: 1, flexShrink: 1, flexBasis: 300 },
    answers: { flexDirection: "row", gap: 12 },
    pressed: { opacity: 0.88 },
    message: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
    disc: {
      alignItems: "center",
      justifyContent: "center",
      width: 28,
      height: 28,
      borderRadius: 20,
      backgroundColor: palette.lavender,
    },
    mark: { width: 40, height: 40 },
    glyph: { ...Type.subheading, color: palette.brand },
    words: { flex: 1, gap: 2 },
    headline: { ...Type.captionStrong, color: palette.text },
    basis: { ...Type.micro, color: palette.textMuted },
  });
