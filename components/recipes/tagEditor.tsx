import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type ChoiceProps, usePendingChoice } from "@/lib/app/usePendingChoice";
import {
  offeredProfileTags,
  PROFILE_TAG_MAX,
  type ProfileTag,
  profileTagText,
  toggleProfileTag,
} from "@/lib/social/profileTags";
import { Chip, ChipRow } from "@/ui/chip";
import { SaveSheet } from "@/ui/saveSheet";
import { Note, Subheading, Title } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const GROUPS = [
  { group: "identity", title: "rcfxTagGroupIdentity" },
  { group: "goal", title: "rcfxTagGroupGoal" },
] as const;

export function TagEditor({ visible, ...editing }: ChoiceProps<readonly ProfileTag[]> & { visible: boolean }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { choice, choose, busy, error, save, close } = usePendingChoice(editing, "rcfxTagSaveError");

  const chipOf = (tag: ProfileTag) => {
    const checked = choice.includes(tag);
    const disabled = !checked && choice.length >= PROFILE_TAG_MAX;
    return (
      <Chip
        key={tag}
        accessibilityRole="checkbox"
        disabled={disabled}
        label={profileTagText(tag, t)}
        onPress={() => choose(toggleProfileTag(choice, tag))}
        selected={checked}
        style={[styles.chip, checked && styles.checked, disabled && styles.disabled]}
        textStyle={checked ? styles.checkedLabel : styles.label}
      />
    );
  };

  return (
    <SaveSheet
      busy={busy}
      cancelLabel={t("rcfxTagCancel")}
      error={error && t(error)}
      label={t("rcfxTagEditorTitle")}
      onClose={close}
      onSave={save}
      saveLabel={t("rcfxTagSave")}
      visible={visible}
    >
      <View style={styles.head}>
        <Title>{t("rcfxTagEditorTitle")}</Title>
        <Note live>{t("rcfxTagCount", { value0: choice.length, value1: PROFILE_TAG_MAX })}</Note>
      </View>
      <Note>{t("rcfxTagEditorBody")}</Note>
      {GROUPS.map(({ group, title }) => (
        <View key={group} style={styles.group}>
          <Subheading style={styles.title}>{t(title)}</Subheading>
          <ChipRow>{offeredProfileTags(group, choice).map(chipOf)}</ChipRow>
        </View>
      ))}
    </SaveSheet>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    head: { flexDirection: "row", alignItems: "baseline", justifyContent: "space-between" },
    group: { gap: 8, paddingVertical: 2 },
    title: { ...Type.bodyStrong, color: palette.text },
    chip: { borderWidth: 1.5, borderColor: palette.line, backgroundColor: palette.card },
    checked: { borderColor: palette.brand, backgroundColor: palette.lavender },
    disabled: { opacity: 0.4 },
    label: { ...Type.caption },
    checkedLabel: { color: palette.brand },
  });
