import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { PLAN_LIMIT } from "@/lib/plan/bedtimePlan";
import type { RecipeProblem } from "@/lib/recipes/draft";
import { PROBLEMS } from "@/lib/recipes/editorOptions";
import { AppIcon } from "@/ui/appIcon";
import { Pressable } from "@/ui/pressable";
import { ErrorText, Paragraph } from "@/ui/text";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { touchSlop, Type } from "@/ui/type";

type ProblemsProps = { problems: readonly RecipeProblem[] };

/** What is wrong with a draft, before the user has tried to go on with it. */
export function ProblemLines({ problems }: ProblemsProps) {
  const { t } = useI18n();
  return problems
    .filter((problem) => problem !== "limit")
    .map((problem) => (
      <ErrorText key={problem} lasting>
        {t(PROBLEMS[problem])}
      </ErrorText>
    ));
}

export function ProblemCard({ problems, onFix }: ProblemsProps & { onFix?: (problem: RecipeProblem) => void }) {
  const { t } = useI18n();
  const { error } = usePalette();
  const styles = useThemeStyles(createStyles);
  if (problems.length === 0) return null;
  return (
    <View accessibilityLiveRegion="polite" accessibilityRole="alert" style={styles.card}>
      <View style={styles.tint} />
      <View style={styles.row}>
        <AppIcon color={error} name="info" size={20} />
        <Text style={[styles.marked, styles.fill]}>{t("rcpxFixProblems", { value0: problems.length })}</Text>
      </View>
      {problems.map((problem) => (
        <View key={problem} style={styles.row}>
          <Text aria-hidden style={styles.marked}>
            •
          </Text>
          <Paragraph style={styles.fill}>{t(PROBLEMS[problem], { value0: PLAN_LIMIT })}</Paragraph>
          {onFix && (
            <Pressable
              accessibilityRole="button"
              hitSlop={touchSlop(32)}
              onPress={() => onFix(problem)}
              style={({ pressed }) => [styles.fix, pressed && styles.pressed]}
            >
              <Text style={styles.marked}>{t("rcpxFixGo")} ›</Text>
            </Pressable>
          )}
        </View>
      ))}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { gap: 8, padding: 16, overflow: "hidden", borderWidth: 1.5, borderRadius: 20, borderColor: palette.error },
    tint: { position: "absolute", inset: 0, opacity: 0.08, backgroundColor: palette.error, pointerEvents: "none" },
    row: { flexDirection: "row", alignItems: "center", gap: 8 },
    fill: { flex: 1 },
    marked: { ...Type.bodyStrong, color: palette.error },
    fix: { justifyContent: "center", minHeight: 32 },
    pressed: { opacity: 0.6 },
  });
