import { useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { useProfile } from "@/lib/account/profile";
import { useAction } from "@/lib/app/useAction";
import { PrimaryButton } from "@/ui/button";
import { showDialog } from "@/ui/dialogQueue";
import { LoadFailed } from "@/ui/loadState";
import { ErrorText, Subheading } from "@/ui/text";
import { TextField } from "@/ui/textField";
import { type Palette, useThemeStyles } from "@/ui/theme";

import { AccountText } from "./accountText";

/** Shows only with an account, and starts afresh with each sign-in. */
export function NicknameEditor() {
  const { session } = useAuth();
  return session && <Editor key={session.token} />;
}

const DEFAULT_EDITS = 2;

function Editor() {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { profile, profileLoading, profileError, refreshProfile, saveDisplayName } = useProfile();
  const { busy, error, setError, run } = useAction();
  const [typed, setTyped] = useState<string | null>(null);
  const [saved, setSaved] = useState(false);

  const value = typed ?? profile?.nickname ?? "";
  const edits = profile?.editsRemaining ?? DEFAULT_EDITS;
  const locked = edits === 0;
  const unchanged = value.trim() === (profile?.nickname ?? "");
  const canSave = !busy && !locked && profile !== null && !unchanged;

  const edit = (text: string) => {
    setTyped(text);
    setError(null);
    setSaved(false);
  };
  const save = async () => {
    if (!canSave) return;
    setSaved(false);
    Keyboard.dismiss();
    if (!(await run(() => saveDisplayName(value), "networkError"))) return;
    setTyped(null);
    setSaved(true);
    showDialog(t("nicknameSaved"), t("savedThisNameIsWhatOthersSeeOn"));
  };

  const hint = () => {
    if (!profile && profileLoading) return t("nicknameLoading");
    if (locked) return t("yourNicknameIsSetNoMoreChangesAre");
    return t(edits === 1 ? "youCanChangeYourNicknameOneMoreTime" : "choose216LettersOrNumbersYouCanMake");
  };

  return (
    <View style={styles.editor}>
      <Subheading>{t("nickname")}</Subheading>
      {profileError && <LoadFailed message={t(profileError)} onRetry={refreshProfile} compact />}
      <TextField
        accessibilityLabel={t("nickname")}
        value={value}
        placeholder={profile?.displayName ?? t("yourNickname")}
        autoCapitalize="words"
        returnKeyType="done"
        editable={!busy && !locked && profile !== null}
        onChangeText={edit}
        onSubmitEditing={() => void save()}
        style={styles.field}
      />
      <AccountText>{hint()}</AccountText>
      <PrimaryButton
        label={t(busy ? "nicknameSaving" : "saveName")}
        disabled={!canSave}
        accessibilityState={{ busy }}
        onPress={() => void save()}
      />
      {error && <ErrorText>{t(error)}</ErrorText>}
      {saved && (
        <AccountText live style={styles.notice}>
          {t("savedThisNameIsWhatOthersSeeOn")}
        </AccountText>
      )}
      {!saved && !busy && !locked && profile && unchanged && <AccountText>{t("nicknameUnchanged")}</AccountText>}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    editor: { gap: 12 },
    field: { backgroundColor: palette.bg, fontWeight: "700" },
    notice: { color: palette.brand },
  });
