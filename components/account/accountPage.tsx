import type { ReactNode } from "react";
import { KeyboardAvoidingView, Platform, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { ScreenHeader } from "@/ui/screenHeader";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";

type AccountPageProps = { title: string; children: ReactNode; style?: StyleProp<ViewStyle> };

export function AccountPage({ title, children, style }: AccountPageProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <SafeAreaView style={styles.page}>
      <ScreenHeader back title={title} />
      <KeyboardAvoidingView behavior={Platform.OS === "ios" ? "padding" : undefined} style={styles.fill}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.column, style]}>
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, paddingHorizontal: Spacing.four, backgroundColor: palette.bgSoft },
    fill: { flex: 1 },
    column: { flexGrow: 1, paddingBottom: 32 },
  });
