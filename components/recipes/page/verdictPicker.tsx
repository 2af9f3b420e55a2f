import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { FEELINGS } from "@/lib/recipes/feelings";
import { REPORT_FEELINGS, type ReportFeeling, type Verdict } from "@/lib/recipes/reports";
import { PHRASE_LABELS, REVIEW_PHRASE_IDS, REVIEW_PHRASE_PICK_MAX, togglePick } from "@/lib/recipes/vocabulary";
import { Chip, ChipRow } from "@/ui/chip";
import { FitText } from "@/ui/fitText";
import { PressScale } from "@/ui/pressScale";
import { Note, Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

export function VerdictPicker({ verdict, onChange }: { verdict: Verdict; onChange: (pick: Partial<Verdict>) => void }) {
  const { t } = useI18n();
  const { feeling, phrases } = verdict;
  return (
    <>
      <Paragraph style={Type.bodyStrong}>{t("rvwxPrompt")}</Paragraph>
      <View accessibilityLabel={t("rvwxPrompt")} accessibilityRole="radiogroup" style={styles.feelings}>
        {REPORT_FEELINGS.map((id) => (
          <FeelingChip
            key={id}
            feeling={id}
            onPress={() => onChange({ feeling: id === feeling ? null : id })}
            selected={id === feeling}
          />
        ))}
      </View>
      <Note>{t("tplxPhrasesLabel", { value0: REVIEW_PHRASE_PICK_MAX })}</Note>
      <ChipRow>
        {REVIEW_PHRASE_IDS.map((id) => {
          const picked = phrases.includes(id);
          return (
            <Chip
              key={id}
              accessibilityRole="checkbox"
              disabled={!picked && phrases.length >= REVIEW_PHRASE_PICK_MAX}
              label={`${picked ? "✓ " : ""}${t(PHRASE_LABELS[id])}`}
              onPress={() => onChange({ phrases: togglePick(phrases, id, REVIEW_PHRASE_PICK_MAX) })}
              selected={picked}
            />
          );
        })}
      </ChipRow>
    </>
  );
}

type FeelingChipProps = { feeling: ReportFeeling; selected: boolean; onPress: () => void };

function FeelingChip({ feeling, selected, onPress }: FeelingChipProps) {
  const { t } = useI18n();
  const { lavender, text } = usePalette();
  const { chip } = useRevozTone();
  const { emoji, label } = FEELINGS[feeling];
  return (
    <PressScale
      accessibilityLabel={t(label)}
      accessibilityRole="radio"
      accessibilityState={{ selected, checked: selected }}
      onPress={onPress}
      style={[styles.feeling, { backgroundColor: selected ? chip.fill : lavender }]}
    >
      <Text style={Type.heading}>{emoji}</Text>
      <FitText
        boxStyle={styles.label}
        minScale={0.8}
        style={[Type.microStrong, { color: selected ? chip.ink : text }]}
        text={t(label)}
      />
    </PressScale>
  );
}

const styles = StyleSheet.create({
  feelings: { flexDirection: "row", gap: 6 },
  feeling: { flex: 1, alignItems: "center", gap: 2, paddingHorizontal: 2, paddingVertical: 8, borderRadius: 16 },
  label: { maxWidth: "100%" },
});
