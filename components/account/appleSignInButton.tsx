import { Platform, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { type Surface, useSurface } from "@/ui/tones";
import { Type } from "@/ui/type";

/** The button shows on Apple's devices alone, so the other symbol is never drawn. */
const APPLE_LOGO = { ios: "apple.logo", android: "smartphone" } as const;

type AppleSignInButtonProps = { disabled: boolean; busy: boolean; onPress: () => void; surface?: Surface };

/** Apple asks for it on its own devices; elsewhere nothing shows. */
export function AppleSignInButton({ disabled, busy, onPress, surface = "auto" }: AppleSignInButtonProps) {
  const { t } = useI18n();
  const { palette, scheme } = useSurface(surface);
  if (Platform.OS !== "ios") return null;
  const [fill, ink] = scheme === "dark" ? ["#FFFFFF", "#000000"] : ["#000000", "#FFFFFF"];
  return (
    <View style={styles.group}>
      <Button
        label={t("continueWithApple")}
        icon={<AppIcon name={APPLE_LOGO} size={18} color={ink} />}
        fill={fill}
        ink={ink}
        disabled={disabled}
        accessibilityState={{ busy }}
        onPress={onPress}
        style={disabled && styles.disabled}
      />
      <Text style={[styles.note, { color: palette.textMuted }]}>{t("appleSignInNote")}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: 6 },
  disabled: { opacity: 0.5 },
  note: { ...Type.caption, textAlign: "center" },
});
