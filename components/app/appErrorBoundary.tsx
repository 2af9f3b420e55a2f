import * as Network from "expo-network";
import type { ErrorBoundaryProps } from "expo-router";
import * as SplashScreen from "expo-splash-screen";
import { useEffect, useState } from "react";
import { Pressable, StyleSheet, Text, useColorScheme, View } from "react-native";

import { translate } from "@/i18n/translate";
import { captureAppError } from "@/lib/app/errorReporting";
import { swap } from "@/lib/app/navigation";
import { getActiveSleepSession } from "@/lib/night/sleepEngine";
import { darkPalette, lightPalette } from "@/ui/theme";
import { Type } from "@/ui/type";

/** A browser fetches a screen's code when the screen opens. After a failure only a new page fetches it again. */
function isMissingCode(error: Error): boolean {
  return error.name === "AsyncRequireError";
}

async function tryAgain(error: Error, retry: () => Promise<void>): Promise<void> {
  if (!isMissingCode(error)) return retry();
  const night = await getActiveSleepSession().catch(() => null);
  const { isConnected } = await Network.getNetworkStateAsync();
  // A reload would end the running night and its alarm, and offline the whole app. The way leads back to them.
  if (!night && isConnected) return globalThis.location.reload();
  swap(night ? "/sleep" : "/");
  await retry();
}

/** Replaces a screen, or the whole app, that threw while rendering; it needs no provider. */
export function AppErrorBoundary({ error, retry }: ErrorBoundaryProps) {
  const palette = useColorScheme() === "dark" ? darkPalette : lightPalette;
  const [texts] = useState(() => ({
    title: translate("screenUnavailable"),
    hint: translate("screenUnavailableHint"),
    retry: translate("tryAgain"),
  }));

  useEffect(() => {
    SplashScreen.hideAsync().catch(() => undefined);
  }, []);
  useEffect(() => captureAppError(error), [error]);
  useEffect(() => {
    if (!isMissingCode(error)) return undefined;
    const network = Network.addNetworkStateListener(({ isConnected }) => {
      if (isConnected) void tryAgain(error, retry);
    });
    return () => network.remove();
  }, [error, retry]);

  return (
    <View style={[styles.page, { backgroundColor: palette.bg }]}>
      <Text accessibilityRole="header" style={[Type.heading, styles.text, { color: palette.text }]}>
        {texts.title}
      </Text>
      <Text style={[Type.body, styles.text, styles.hint, { color: palette.textMuted }]}>{texts.hint}</Text>
      <Pressable
        accessibilityRole="button"
        onPress={() => void tryAgain(error, retry)}
        style={({ pressed }) => [styles.button, { backgroundColor: palette.button, opacity: pressed ? 0.86 : 1 }]}
      >
        <Text style={[Type.body, { color: palette.onButton }]}>{texts.retry}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", gap: 16, padding: 28 },
  text: { textAlign: "center" },
  hint: { lineHeight: 24, maxWidth: 430 },
  button: { minHeight: 54, justifyContent: "center", paddingHorizontal: 32, borderRadius: 999 },
});
