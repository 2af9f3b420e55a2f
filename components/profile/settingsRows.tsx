import * as Application from "expo-application";
import type { Href } from "expo-router";
import { StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { type IconName, type IconSpec } from "@/ui/appIcon";
import { ListRow } from "@/ui/listRow";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type RowProps = {
  label: string;
  glyph: IconName | IconSpec;
  /** A short value before the chevron. */
  meta?: string;
  href: Href;
};

export function Row({ href, ...row }: RowProps) {
  return <ListRow {...row} onPress={() => open(href)} />;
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
    version: { ...Type.micro, marginTop: 16, color: palette.textMuted, textAlign: "center" },
  });
