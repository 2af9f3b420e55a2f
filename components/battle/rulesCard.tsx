import { StyleSheet, Text, View } from "react-native";

import { IpArt } from "@/components/companion/ipArt";
import { useI18n } from "@/i18n/language";
import { openBox } from "@/lib/battle/destinations";
import type { Battle } from "@/lib/battle/types";
import { battleRules } from "@/lib/battle/wording";
import { useBattleSignupLabel, useIpLaunchNote } from "@/lib/features/launchTexts";
import { ThemeGlass } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { spokenAs } from "@/ui/spoken";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

export function RulesCard({ battle }: { battle: Battle }) {
  const i18n = useI18n();
  const { t } = i18n;
  const styles = useThemeStyles(createStyles);
  const signupNote = useBattleSignupLabel("note");
  const launchNote = useIpLaunchNote();
  const rules = battleRules(i18n, battle, launchNote && (signupNote ?? launchNote));

  return (
    <ThemeGlass style={styles.card}>
      <Subheading>📋 {t("battleRulesTitle")}</Subheading>
      {rules.map(({ emoji, label, text }) => (
        <View key={label} {...spokenAs(`${label}: ${text}`)} style={styles.rule}>
          <View style={styles.tile}>
            <Text style={Type.body}>{emoji}</Text>
          </View>
          <View style={styles.fill}>
            <Paragraph style={Type.captionStrong}>{label}</Paragraph>
            <Note>{text}</Note>
          </View>
        </View>
      ))}
      <PressScale
        accessibilityLabel={t("battleBoxContents")}
        accessibilityRole="button"
        onPress={openBox}
        scaleTo={0.98}
        style={styles.contents}
      >
        <IpArt id="rudu-star" size={28} />
        <Text style={[styles.link, styles.fill]}>{t("battleBoxContents")}</Text>
        <Text style={styles.link}>›</Text>
      </PressScale>
    </ThemeGlass>
  );
}

const createStyles = ({ lavender, brandDark }: Palette) =>
  StyleSheet.create({
    card: { gap: 14 },
    rule: { flexDirection: "row", gap: 12 },
    tile: {
      alignItems: "center",
      justifyContent: "center",
      width: 36,
      height: 36,
      borderRadius: 12,
      backgroundColor: lavender,
    },
    fill: { flex: 1 },
    contents: {
      flexDirection: "row",
      alignItems: "center",
      gap: 10,
      minHeight: 48,
      paddingHorizontal: 12,
      borderRadius: 16,
      backgroundColor: lavender,
    },
    link: { ...Type.bodyStrong, color: brandDark },
  });
