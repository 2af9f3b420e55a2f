import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";
import { SecondaryButton } from "@/ui/button";
import { Page } from "@/ui/page";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const WORDS = {
  syncing: "historyRestoring",
  error: "historyRestoreFailed",
  pending: "historyRestorePending",
} as const;

/** The status of the history's download; renders nothing once it is complete. */
export function HistorySyncNotice() {
  const { t } = useI18n();
  const { historyPhase, retryHistory } = useApp();
  const styles = useThemeStyles(createStyles);
  if (historyPhase === "idle") return null;
  return (
    <View style={styles.notice}>
      <Text accessibilityLiveRegion="polite" style={styles.words}>
        {t(WORDS[historyPhase])}
      </Text>
      {historyPhase === "error" && <SecondaryButton label={t("tryAgain")} onPress={retryHistory} />}
    </View>
  );
}

/** Its children speak of all nights, so they wait until these were loaded once. */
export function KnownHistory({ children }: { children: ReactNode }) {
  return useApp().historyKnown ? children : <HistorySyncNotice />;
}

/** Its children speak of `count` nights; while others may be missing, the notice stands above them. */
export function NightsSoFar({ count, children }: { count: number; children: ReactNode }) {
  const { historyKnown } = useApp();
  return (
    <>
      {!historyKnown && <HistorySyncNotice />}
      {(historyKnown || count > 0) && children}
    </>
  );
}

/** In place of a screen that has nothing to show before then. */
export function UnknownHistory({ title }: { title: string }) {
  return (
    <Page title={title}>
      <HistorySyncNotice />
    </Page>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    notice: { gap: 12, paddingBottom: 12 },
    words: { ...Type.body, color: palette.textMuted },
  });
