import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import { open } from "@/lib/app/navigation";
import { LIFE_SLEEP_COPY } from "@/lib/life/lifeCopy";
import type { LifeSleepGoal } from "@/lib/life/lifePlan";
import { AppIcon } from "@/ui/appIcon";
import { Tag } from "@/ui/chip";
import { FitText } from "@/ui/fitText";
import { GlassFill, useGlassTone } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

/** Leads to the day plan for a sleep goal. */
export function GoalCard({ goal }: { goal: LifeSleepGoal }) {
  const { t } = useI18n();
  const { text, brandDark } = usePalette();
  const glass = useGlassTone();
  const { icon, label } = LIFE_SLEEP_COPY[goal];
  const title = t("lsgxRecipeAiTitle", { value0: t(label) });
  return (
    <Pressable
      accessibilityLabel={spokenSentences([title, t("lsgxRecipeAiSub")])}
      accessibilityRole="button"
      onPress={() => open({ pathname: "/life-plan", params: { goal } })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <GlassFill radius={18} tone={glass} />
      <Text aria-hidden style={Type.heading}>
        {icon}
      </Text>
      <View style={styles.words}>
        <FitText minScale={0.75} style={[Type.bodyStrong, { color: text }]} text={title} />
        <Note numberOfLines={1}>{t("lsgxRecipeAiSub")}</Note>
      </View>
      <Tag icon={<AppIcon color={brandDark} name="sparkles" size={16} />} label={t("recipeBadgeAi")} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8, padding: 12 },
  pressed: { opacity: 0.85 },
  words: { flex: 1 },
});
