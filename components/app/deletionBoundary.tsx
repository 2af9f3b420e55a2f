import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { PrimaryButton } from "@/ui/button";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";

import { AppSplashScreen } from "./appSplashScreen";

/** Replaces the whole app while an account deletion is resolved or cleaned up. */
export function DeletionBoundary({ children }: { children: ReactNode }) {
  const { deletion, retryDeletionCleanup } = useAuth();
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  if (deletion.phase === "idle") return children;

  const failed = deletion.phase === "error";
  return (
    <View style={styles.page}>
      <AppSplashScreen ready={deletion.phase !== "restoring"} />
      <Text style={styles.message} accessibilityLiveRegion="polite">
        {t(failed ? "accountDeleteCleanupFailed" : "accountDeleteCleaning")}
      </Text>
      {failed && (
        <PrimaryButton
          label={t("accountDeleteRetry")}
          // A new failure shows as the phase again.
          onPress={() => void retryDeletionCleanup().catch(() => undefined)}
        />
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, justifyContent: "center", padding: Spacing.four, backgroundColor: palette.bg },
    message: { color: palette.text, fontWeight: "700", marginBottom: 24 },
  });
