import { Redirect } from "expo-router";
import { KeyboardAvoidingView, Platform, ScrollView, StyleSheet, Text, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { AccountError } from "@/components/account/accountText";
import { NicknameEditor } from "@/components/account/nicknameEditor";
import { AccountActionsOnBuddy } from "@/components/companion/accountActionsOnBuddy";
import { BuddyPicker } from "@/components/companion/buddyPicker";
import { HOP_MS } from "@/components/companion/useHop";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { useBuddyChoice } from "@/lib/companion/useBuddyChoice";
import { useReducedMotion } from "@/ui/animate";
import { Appear } from "@/ui/appear";
import { ThemeGlass } from "@/ui/glass";
import { ScreenHeader } from "@/ui/screenHeader";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";
import { VovuDidi } from "@/ui/vovuDidi";

export default function BuddyScreen() {
  const { t } = useI18n();
  const { session } = useAuth();
  const styles = useThemeStyles(createStyles);
  const cheerMs = useReducedMotion() ? 0 : HOP_MS;
  const { first, selected, picks, busy, error, done, choose } = useBuddyChoice(cheerMs);

  if (done) return <Redirect href="/" />;
  return (
    <SafeAreaView style={styles.page}>
      <VovuDidi />
      <ScreenHeader title={t("sleepBuddy")} back={!first} style={styles.gutter} />
      <KeyboardAvoidingView behavior={Platform.OS === "ios" ? "padding" : undefined} style={styles.fill}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.gutter, styles.column, first && styles.middle]}
        >
          <Text style={[styles.hint, first && styles.question]}>{t("sleepBuddyHint")}</Text>
          <BuddyPicker selected={selected} picks={picks} busy={busy} onChoose={(id) => void choose(id)} />
          {error && <AccountError style={styles.error}>{t(error)}</AccountError>}
          {!first && session && (
            <Appear index={2}>
              <ThemeGlass>
                <NicknameEditor />
              </ThemeGlass>
            </Appear>
          )}
          {!first && (
            <View style={styles.account}>
              <AccountActionsOnBuddy />
            </View>
          )}
        </ScrollView>
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: palette.bgSoft },
    gutter: { paddingHorizontal: Spacing.four },
    fill: { flex: 1 },
    column: { flexGrow: 1, gap: 18, paddingBottom: 32 },
    middle: { justifyContent: "center" },
    hint: { ...Type.body, color: palette.textMuted, textAlign: "center" },
    question: { ...Type.subheading, marginBottom: 6, color: palette.text },
    error: { textAlign: "center" },
    account: { flexGrow: 1, justifyContent: "flex-end", paddingTop: 12 },
  });
