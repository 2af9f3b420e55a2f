import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { ExperimentId, ExperimentResult } from "@/lib/habits/experiments";
import { EXPERIMENT_LABELS } from "@/lib/habits/habitLabels";
import { EXPERIMENT_CARDS, resultKey } from "@/lib/insights/experimentCards";
import type { KeptStepOffer } from "@/lib/insights/useExperimentDeck";
import { signed } from "@/lib/numbers/signed";
import { GlassButton } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { Divider } from "@/ui/listRow";
import { ErrorText, Note, Paragraph, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { deltaStyle, useDeltaColors } from "./deltaColors";

type ExperimentHistoryProps = {
  history: readonly ExperimentResult[];
  keptStep: KeptStepOffer | null;
  onMakeRecipe?(id: ExperimentId): void;
};

export function ExperimentHistory({ history, keptStep, onMakeRecipe }: ExperimentHistoryProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const colors = useDeltaColors();
  return (
    <ThemeGlass style={styles.card}>
      <Subheading>{t("aipx2ExpHistory")}</Subheading>
      {history.map(({ id, start, adhered, delta }) => (
        <View key={`${id}:${start}`} style={styles.entry}>
          <View style={styles.row}>
            <Text aria-hidden style={styles.emoji}>
              {EXPERIMENT_CARDS[id].emoji}
            </Text>
            <View style={styles.fill}>
              <Text numberOfLines={1} style={styles.title}>
                {t(EXPERIMENT_LABELS[id].title)}
              </Text>
              <Note>{t("aipx2ResKept", { value0: adhered, count: adhered })}</Note>
            </View>
            <Text numberOfLines={1} style={[styles.result, deltaStyle(delta, colors, 1)]}>
              {t(resultKey(delta), { value0: signed(delta ?? 0) })}
            </Text>
          </View>
          {onMakeRecipe && (delta ?? 0) > 0 && (
            <GlassButton compact label={t("expMakeRecipe")} onPress={() => onMakeRecipe(id)} variant="glass" />
          )}
        </View>
      ))}
      {keptStep && (
        <>
          <Divider />
          <Paragraph>{t("expStepAsk", { value0: keptStep.label })}</Paragraph>
          <View style={styles.row}>
            <GlassButton compact label={t("expStepKeep")} onPress={keptStep.onKeep} style={styles.fill} />
            <GlassButton
              compact
              label={t("expStepRemove")}
              onPress={keptStep.onRemove}
              style={styles.fill}
              variant="glass"
            />
          </View>
          {keptStep.error && <ErrorText>{t(keptStep.error)}</ErrorText>}
        </>
      )}
    </ThemeGlass>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { gap: 12 },
    entry: { gap: 8 },
    row: { flexDirection: "row", alignItems: "center", gap: 8 },
    fill: { flex: 1 },
    emoji: { color: palette.text, fontSize: 24 },
    title: { ...Type.captionStrong, color: palette.text },
    result: { ...Type.captionStrong, maxWidth: 140, color: palette.textMuted },
  });
