import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import {
  type Nickname,
  NICKNAME_IDS,
  NICKNAME_MAX,
  type NicknameId,
  NICKNAMES,
  sanitizeNickname,
} from "@/lib/companion/personality";
import { Button } from "@/ui/button";
import { RadioChips } from "@/ui/radioGroup";
import { TextField } from "@/ui/textField";

type Choice = NicknameId | "default" | "custom";

type NicknameChoiceProps = { nickname: Nickname | null; onSave: (nickname: Nickname | null) => void };

export function NicknameChoice({ nickname, onSave }: NicknameChoiceProps) {
  const { t } = useI18n();
  const [typed, setTyped] = useState<string | null>(null);
  const custom = typed ?? (nickname?.kind === "custom" ? nickname.text : null);
  const saved = nickname?.kind === "preset" ? nickname.id : "default";
  const clean = sanitizeNickname(typed);

  const save = (next: Nickname | null) => {
    setTyped(null);
    onSave(next);
  };
  const choose = (choice: Choice) => {
    if (choice === "custom") setTyped(custom ?? "");
    else save(choice === "default" ? null : { kind: "preset", id: choice });
  };
  const submit = () => {
    if (clean !== null) save({ kind: "custom", text: clean });
  };

  return (
    <>
      <RadioChips<Choice>
        label={t("psxNickTitle")}
        onChange={choose}
        options={[
          { value: "default", label: t("psxNickDefault") },
          ...NICKNAME_IDS.map((value) => ({ value, label: t(NICKNAMES[value]) })),
          { value: "custom", label: t("psxNickCustom") },
        ]}
        value={custom === null ? saved : "custom"}
      />
      {custom !== null && (
        <View style={styles.row}>
          <TextField
            accessibilityLabel={t("psxNickTitle")}
            autoCorrect={false}
            boxStyle={styles.field}
            onChangeText={(text) => setTyped([...text].slice(0, NICKNAME_MAX).join(""))}
            onSubmitEditing={submit}
            placeholder={t("psxNickPlaceholder")}
            returnKeyType="done"
            value={custom}
          />
          <Button disabled={clean === null} label={t("psxNickSave")} onPress={submit} size="compact" />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  field: { flex: 1 },
});
