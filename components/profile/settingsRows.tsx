import * as Application from "expo-application";
import { Linking, StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { type Href, open } from "@/lib/app/navigation";
import type { IconName, IconSpec } from "@/ui/appIcon";
import { ListRow } from "@/ui/listRow";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type RowProps = {
  label: string;
  glyph: IconName | IconSpec;
  /** A short value before the chevron. */
  meta?: string;
} & ({ href: Href; url?: undefined } | { url: string; href?: undefined });

/** Leads to a screen (`href`), or out of the app (`url`). */
export function Row({ href, url, ...row }: RowProps) {
  const go = () => (url === undefined ? open(href) : void Linking.openURL(url).catch(() => undefined));
  return <ListRow {...row} onPress={go} />;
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
