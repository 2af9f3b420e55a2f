import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import { type CompanionPersonality, type PresetId, PRESETS } from "@/lib/companion/personality";
import { useSampleLine } from "@/lib/companion/useSampleLine";
import { useApp } from "@/lib/night/app";
import { BuddyDisc } from "@/ui/chat";
import { Tag } from "@/ui/chip";
import { GlassFill, useGlassTone } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { Note, Paragraph } from "@/ui/text";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

type PresetCardProps = { preset: PresetId; personality: CompanionPersonality; onChoose: () => void };

/** The radio button lies behind the content: a screen reader couldn't reach the bubble's button inside it. */
export function PresetCard({ preset, personality, onChoose }: PresetCardProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { lavender } = usePalette();
  const { accent, onAccent, accentLine } = useRevozTone();
  const tone = useGlassTone();
  const { buddyId } = useApp();
  const [turn, setTurn] = useState(0);
  const sample = useSampleLine({ ...personality, preset }, turn);
  const { name, description, guarded } = PRESETS[preset];
  const selected = preset === personality.preset;

  return (
    <View style={styles.card}>
      <GlassFill tone={tone} />
      <Pressable
        accessibilityHint={t("psxChooseLabel", { value0: t(name) })}
        accessibilityLabel={spokenSentences([t(name), t(description)])}
        accessibilityRole="radio"
        accessibilityState={{ checked: selected, selected }}
        onPress={onChoose}
        style={[styles.radio, { borderColor: selected ? accentLine : "transparent" }]}
      />
      <View aria-hidden style={styles.passive}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.name}>
            {t(name)}
          </Text>
          {selected && <Tag fill={accent} ink={onAccent} label={t("psxCurrent")} />}
        </View>
        <Note>{t(description)}</Note>
      </View>
      <View style={styles.speech}>
        <View style={styles.passive}>
          <BuddyDisc color={lavender} id={buddyId ?? "rudu"} size={34} />
        </View>
        <Pressable
          accessibilityHint={t("psxSampleHint")}
          accessibilityLabel={sample}
          accessibilityRole="button"
          hitSlop={6}
          onPress={() => setTurn(turn + 1)}
          style={({ pressed }) => [styles.bubble, pressed && styles.pressed]}
        >
          <Paragraph>{sample}</Paragraph>
        </Pressable>
      </View>
      {guarded && (
        <View style={styles.passive}>
          <Note style={Type.micro}>{t("psxGuardNote")}</Note>
        </View>
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { gap: 10, padding: 16 },
    radio: { ...StyleSheet.absoluteFill, borderRadius: 22, borderWidth: 2 },
    passive: { pointerEvents: "none" },
    head: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 8, minHeight: 24 },
    name: { ...Type.subheading, flexShrink: 1, color: palette.text },
    speech: { flexDirection: "row", alignItems: "flex-start", gap: 8, pointerEvents: "box-none" },
    bubble: {
      flexShrink: 1,
      paddingHorizontal: 12,
      paddingVertical: 8,
      borderRadius: 16,
      borderTopLeftRadius: 4,
      backgroundColor: palette.lavender,
    },
    pressed: { opacity: 0.75 },
  });
