import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { INVITE_CODE_LENGTH } from "@/lib/account/inviteCode";
import { useFriendCode } from "@/lib/invites/useFriendCode";
import { SecondaryButton } from "@/ui/button";
import { TextField } from "@/ui/textField";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { InviteProblem } from "./inviteNotes";

export function FriendCodeEntry() {
  const { t } = useI18n();
  const { brand, tabInactive } = usePalette();
  const { typed, remembered, problem, edit, saveCode } = useFriendCode();
  return (
    <View style={styles.entry}>
      <TextField
        autoCapitalize="characters"
        autoCorrect={false}
        label={t("inviteEnterFriendCode")}
        maxLength={INVITE_CODE_LENGTH}
        onChangeText={edit}
        onSubmitEditing={saveCode}
        placeholder={t("inviteCodePlaceholder")}
        placeholderTextColor={tabInactive}
        style={styles.field}
        value={typed}
      />
      {problem && <InviteProblem problem={problem} />}
      {remembered !== null && (
        <Text accessibilityLiveRegion="polite" style={[styles.saved, { color: brand }]}>
          {t("inviteCodeSaved", { code: remembered })}
        </Text>
      )}
      <SecondaryButton label={t("inviteSaveCode")} onPress={saveCode} />
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { gap: 12 },
  field: { ...Type.bodyStrong, letterSpacing: 2 },
  saved: { ...Type.captionStrong, textAlign: "center" },
});
