import { StyleSheet, Text, type TextStyle, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { STACK_TONES } from "@/ui/stackedCards";
import { Type } from "@/ui/type";

/** A review in one sentence, on a dark card. */
export function Verdict({ text, type = Type.heading, lines }: { text: string; type?: TextStyle; lines?: number }) {
  const { t } = useI18n();
  return (
    <View style={styles.verdict}>
      <Text style={styles.label}>{t("rpxVerdictLabel")}</Text>
      <Text numberOfLines={lines} style={[type, styles.text]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  verdict: { gap: 4 },
  label: { ...Type.tiny, letterSpacing: 1.2, color: STACK_TONES.plum.accent },
  text: { color: STACK_TONES.plum.ink },
});
