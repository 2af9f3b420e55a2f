import { Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { BREATHING_LIMITS, type BreathingRhythm } from "@/lib/plan/bedtimePlan";
import { DEFAULT_BREATHING } from "@/lib/recipes/breathing";
import { BREATH_FIELDS } from "@/lib/recipes/editorOptions";
import { Paragraph } from "@/ui/text";
import { useThemeStyles } from "@/ui/theme";

import { createRowStyles } from "./editorLook";
import { Mini } from "./mini";

type BreathingTunerProps = { breathing: BreathingRhythm | null; onChange: (breathing: BreathingRhythm) => void };

export function BreathingTuner({ breathing, onChange }: BreathingTunerProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createRowStyles);
  const rhythm = breathing ?? DEFAULT_BREATHING;
  return (
    <View style={styles.column}>
      {BREATH_FIELDS.map(({ key, label }) => {
        const [least, most] = BREATHING_LIMITS[key];
        const seconds = rhythm[key];
        const step = (delta: number) => () => onChange({ ...rhythm, [key]: seconds + delta });
        return (
          <View key={key} style={styles.row}>
            <Paragraph style={styles.fill}>{t(label)}</Paragraph>
            <Mini disabled={seconds <= least} label={`${t(label)} −1`} onPress={step(-1)} sign="−" />
            <Text style={styles.value}>{seconds}</Text>
            <Mini disabled={seconds >= most} label={`${t(label)} +1`} onPress={step(1)} sign="+" />
          </View>
        );
      })}
    </View>
  );
}
