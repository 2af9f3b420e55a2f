import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { InviteRule } from "@/lib/invites/inviteView";
import { Card } from "@/ui/glass";
import { Note, Subheading } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

export function Steps({ rule }: { rule: InviteRule }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const steps = [
    { title: t("ivxStep1"), body: t("ivxStep1Body") },
    { title: t("ivxStep2"), body: t("ivxStep2Body", { value0: rule.nights, value1: rule.windowDays }) },
    { title: t("ivxStep3"), body: t("ivxStep3Body", { value0: rule.sup, value1: rule.friendSup }) },
  ];
  return (
    <Card>
      <Subheading style={styles.spaced}>{t("ivxStepsTitle")}</Subheading>
      {steps.map(({ title, body }, index) => {
        const followed = index < steps.length - 1;
        return (
          <View key={title} style={styles.step}>
            <View style={styles.rail}>
              <View style={styles.dot}>
                <Text style={styles.number}>{index + 1}</Text>
              </View>
              {followed && <View style={styles.rule} />}
            </View>
            <View style={[styles.words, followed && styles.spaced]}>
              <Text style={styles.title}>{title}</Text>
              <Note>{body}</Note>
            </View>
          </View>
        );
      })}
    </Card>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    spaced: { marginBottom: Spacing.three },
    step: { flexDirection: "row", gap: 12 },
    rail: { alignItems: "center" },
    dot: {
      width: 26,
      height: 26,
      alignItems: "center",
      justifyContent: "center",
      borderRadius: 13,
      backgroundColor: palette.gold,
    },
    number: { ...Type.captionStrong, color: palette.onGold },
    rule: { flex: 1, width: 2, marginVertical: Spacing.one, backgroundColor: palette.line },
    words: { flex: 1, gap: 2, paddingTop: 2 },
    title: { ...Type.bodyStrong, color: palette.text },
  });
