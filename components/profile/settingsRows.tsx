import * as Application from "expo-application";
import type { Href } from "expo-router";
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { AppIcon, type IconName, type IconSpec } from "@/ui/appIcon";
import { GlassFill, useGlassTone } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type, TypeSize } from "@/ui/type";

type RowProps = {
  label: string;
  glyph: IconName | IconSpec;
  /** A short value before the chevron. */
  meta?: string;
  href: Href;
};

export function Row({ label, glyph, meta, href }: RowProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <PressScale accessibilityRole="button" onPress={() => open(href)} scaleTo={0.98} style={styles.row}>
      <AppIcon frame="chip" name={glyph} size={20} />
      <Text style={styles.label}>{label}</Text>
      {meta ? <Text style={styles.meta}>{meta}</Text> : null}
      <Text aria-hidden style={styles.chevron}>
        ›
      </Text>
    </PressScale>
  );
}

export function List({ children }: { children: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.list}>
      <GlassFill radius={22} tone={useGlassTone()} />
      {children}
    </View>
  );
}

export function AppVersion() {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { nativeApplicationVersion: version, nativeBuildVersion: build } = Application;
  if (!version) return null;
  return (
    <Text selectable style={styles.version}>
      {t("appVersion", { version: build ? `${version} (${build})` : version })}
    </Text>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    list: { borderRadius: 22, paddingHorizontal: 16, boxShadow: "0 8px 16px rgba(74, 53, 96, 0.12)", elevation: 3 },
    row: {
      flexDirection: "row",
      alignItems: "center",
      gap: 14,
      minHeight: 56,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: palette.line,
    },
    label: { ...Type.body, flex: 1, paddingVertical: 4, color: palette.text },
    meta: { ...Type.caption, maxWidth: "35%", color: palette.textMuted },
    chevron: { color: palette.textMuted, fontSize: TypeSize.heading, fontWeight: "500" },
    version: { ...Type.micro, marginTop: 16, color: palette.textMuted, textAlign: "center" },
  });
