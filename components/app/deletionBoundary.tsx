import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { useAuth } from "@/lib/account/auth";
import type { DeletionSnapshot } from "@/lib/account/types";
import { PrimaryButton } from "@/ui/button";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";

import { AppSplashScreen } from "./appSplashScreen";

function wordsFor({ phase, receipt, notDeleted }: DeletionSnapshot): {
  message: TranslationKey;
  action?: TranslationKey;
} {
  if (notDeleted) return { message: "accountDeleteNotDone", action: "gotIt" };
  if (phase !== "error") return { message: "accountDeleteCleaning" };
  if (receipt && receipt.phase !== "done")
    return { message: "accountDeleteCleanupFailed", action: "accountDeleteRetry" };
  // Nothing is being deleted: only the device's own storage can't be reached.
  return { message: "sessionStorageUnavailable", action: "tryAgain" };
}

/** Replaces the whole app while an account deletion is resolved or cleaned up. */
export function DeletionBoundary({ children }: { children: ReactNode }) {
  const { deletion, retryDeletionCleanup } = useAuth();
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  if (deletion.phase === "idle" && !deletion.notDeleted) return children;

  const { message, action } = wordsFor(deletion);
  return (
    <View style={styles.page}>
      <AppSplashScreen ready={deletion.phase !== "restoring"} />
      <Text style={styles.message} accessibilityLiveRegion="polite">
        {t(message)}
      </Text>
      {action && (
        <PrimaryButton
          label={t(action)}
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
