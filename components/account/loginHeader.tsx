import { StyleSheet, View } from "react-native";

import { LANGUAGE_NAMES, useI18n } from "@/i18n/language";
import { goBack, open } from "@/lib/app/navigation";
import { AppIcon } from "@/ui/appIcon";
import { Logo } from "@/ui/brand";
import { Button } from "@/ui/button";
import { IconKey } from "@/ui/iconKey";
import { LaunchColor } from "@/ui/motionKit";

/** Only a guest has somewhere to go back to. */
export function LoginHeader({ canGoBack }: { canGoBack: boolean }) {
  const { t, locale } = useI18n();
  const language = LANGUAGE_NAMES[locale];
  return (
    <View style={styles.header}>
      <View style={styles.side}>
        {canGoBack && (
          <IconKey
            glyph="back"
            size="compact"
            surface="night"
            accessibilityLabel={t("back")}
            onPress={() => goBack()}
          />
        )}
      </View>
      <Logo height={22} color={LaunchColor.ink} />
      <View style={[styles.side, styles.end]}>
        <Button
          label={language}
          accessibilityLabel={`${t("language")}: ${language}`}
          variant="secondary"
          size="compact"
          surface="night"
          fill="transparent"
          ink={LaunchColor.accent}
          icon={
            <AppIcon
              name={{ ios: "globe", android: "language" }}
              size={16}
              surface="night"
              color={LaunchColor.accent}
            />
          }
          onPress={() => open("/language")}
          style={styles.language}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 48 },
  side: { flex: 1, flexDirection: "row" },
  end: { justifyContent: "flex-end" },
  language: { paddingHorizontal: 12, flexShrink: 1 },
});
