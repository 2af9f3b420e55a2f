import * as Application from "expo-application";
import type { ReactNode } from "react";
import { Linking, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type Href, open } from "@/lib/app/navigation";
import type { IconName, IconSpec } from "@/ui/appIcon";
import { GlassFill, useGlassTone } from "@/ui/glass";
import { ListRow } from "@/ui/listRow";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type RowProps = {
  label: string;
  glyph: IconName | IconSpec;
  /** A short value before the chevron. */
  meta?: string;
  onPress?: () => void;
  /** An address outside the app. */
  url?: string;
  href?: Href;
};

/** Does the first of what it is given: a press of its own, an address, or a screen. */
export function Row({ onPress, url, href, ...row }: RowProps) {
  const styles = useThemeStyles(createStyles);
  const go = () => {
    if (url !== undefined) void Linking.openURL(url).catch(() => undefined);
    else if (href !== undefined) open(href);
  };
  return <ListRow {...row} onPress={onPress ?? go} style={styles.row} />;
}

/** A card of rows, each with a line below it. */
export function List({ children }: { children: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.list}>
      <GlassFill tone={useGlassTone()} />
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
    row: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: palette.line },
    list: {
      paddingHorizontal: 16,
      borderRadius: 22,
      boxShadow: "0 8px 16px rgba(74, 53, 96, 0.12)",
      elevation: 3,
    },
    version: { ...Type.micro, marginTop: 16, color: palette.textMuted, textAlign: "center" },
  });
