import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type Rating, RATINGS } from "@/lib/habits/habits";
import { PressScale } from "@/ui/pressScale";
import { Heading, Note } from "@/ui/text";
import { NightColor } from "@/ui/tones";

const FACES: Record<Rating, string> = { 1: "😫", 2: "😕", 3: "😐", 4: "🙂", 5: "😄" };

type RatingStepProps = { rating: Rating | undefined; quick: boolean; onRate(rating: Rating): void };

export function RatingStep({ rating, quick, onRate }: RatingStepProps) {
  const { t } = useI18n();
  return (
    <>
      <Heading>{t("homeCheckInTitle")}</Heading>
      <Note>{t(quick ? "checkInQuickHint" : "homeCheckInHint")}</Note>
      <View style={styles.faces}>
        {RATINGS.map((value) => (
          <PressScale
            key={value}
            accessibilityLabel={t("homeCheckInRate", { value0: value })}
            accessibilityRole="button"
            accessibilityState={{ selected: value === rating }}
            onPress={() => onRate(value)}
            style={[styles.face, value === rating && styles.picked]}
          >
            <Text style={styles.emoji}>{FACES[value]}</Text>
          </PressScale>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  faces: { flexDirection: "row", gap: 6 },
  face: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    height: 56,
    borderRadius: 16,
    backgroundColor: NightColor.cardLine,
  },
  picked: { backgroundColor: NightColor.light },
  emoji: { color: NightColor.ink, fontSize: 26 },
});
