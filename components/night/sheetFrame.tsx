import type { ReactNode } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useI18n } from "@/i18n/language";
import { TopLayer } from "@/native/topLayer";
import { Button } from "@/ui/button";
import { Pressable } from "@/ui/pressable";
import { MaxAppWidth } from "@/ui/theme";
import { NightColor } from "@/ui/tones";
import { touchSlop, Type, TypeWeight } from "@/ui/type";

type SheetFrameProps = { subtitle: string; onClose: () => void; children: ReactNode };

/** The night's help, on a sheet at the foot of the screen. */
export function SheetFrame({ subtitle, onClose, children }: SheetFrameProps) {
  const { t } = useI18n();
  const { bottom } = useSafeAreaInsets();
  return (
    <TopLayer visible onBack={onClose} label={t("stxHelpTitle")}>
      <View style={styles.layer}>
        <View
          aria-hidden
          onResponderRelease={onClose}
          onStartShouldSetResponder={() => true}
          style={[StyleSheet.absoluteFill, styles.backdrop]}
        />
        <View style={styles.sheet}>
          <View style={styles.grabber} />
          <ScrollView alwaysBounceVertical={false} contentContainerStyle={{ paddingBottom: bottom + 16 }}>
            <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
              {t("stxHelpTitle")}
            </Text>
            <Text numberOfLines={2} style={styles.subtitle}>
              {subtitle}
            </Text>
            {children}
          </ScrollView>
        </View>
      </View>
    </TopLayer>
  );
}

type PillProps = {
  label: string;
  selected: boolean;
  disabled?: boolean;
  /** Shares the width of its row evenly with its neighbours. */
  grow?: boolean;
  onPress: () => void;
};

export function Pill({ label, selected, disabled = false, grow = false, onPress }: PillProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      accessibilityState={{ selected, disabled }}
      disabled={disabled}
      hitSlop={touchSlop(PILL_HEIGHT)}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        grow && styles.grow,
        selected && styles.pillSelected,
        (pressed || disabled) && styles.dim,
      ]}
    >
      <Text numberOfLines={1} style={[styles.pillText, selected && styles.pillTextSelected]}>
        {label}
      </Text>
    </Pressable>
  );
}

export function StayButton({ onPress }: { onPress: () => void }) {
  const { t } = useI18n();
  return <Button label={t("stxStay")} onPress={onPress} style={styles.stay} surface="night" variant="text" />;
}

const PILL_HEIGHT = 36;

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: "flex-end", alignItems: "center", paddingTop: 48 },
  backdrop: { backgroundColor: "rgba(8, 6, 16, 0.66)" },
  sheet: {
    flexShrink: 1,
    width: "100%",
    maxWidth: MaxAppWidth,
    paddingTop: 10,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: NightColor.card,
  },
  grabber: {
    alignSelf: "center",
    width: 38,
    height: 4,
    marginBottom: 16,
    borderRadius: 2,
    backgroundColor: "rgba(240, 237, 245, 0.24)",
  },
  title: { ...Type.heading, paddingHorizontal: 24, color: NightColor.ink, textAlign: "center" },
  subtitle: { ...Type.body, marginTop: 4, paddingHorizontal: 24, color: NightColor.muted, textAlign: "center" },
  pill: {
    minHeight: PILL_HEIGHT,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 14,
    borderRadius: 999,
    borderWidth: 1.5,
    borderColor: "rgba(240, 237, 245, 0.16)",
  },
  grow: { flex: 1, paddingHorizontal: 4 },
  pillSelected: { borderColor: NightColor.accent, backgroundColor: "rgba(201, 182, 218, 0.18)" },
  pillText: { ...Type.caption, color: NightColor.muted },
  pillTextSelected: { color: NightColor.ink, fontWeight: TypeWeight.strong },
  dim: { opacity: 0.6 },
  stay: { alignSelf: "center", marginTop: 14 },
});
