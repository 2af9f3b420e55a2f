import { useState } from "react";
import { StyleSheet, Text } from "react-native";

import { TagChips } from "@/components/recipes/tagChips";
import { TagEditor } from "@/components/recipes/tagEditor";
import { useI18n } from "@/i18n/language";
import type { ProfileTag } from "@/lib/social/profileTags";
import { useMyTags } from "@/lib/social/useMyTags";
import { ChipRow } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type OwnTagsProps = { tags: readonly ProfileTag[]; onSaved: (tags: ProfileTag[]) => void };

const REACH = { top: 4, bottom: 16 };

export function ProfileTags({ self, ...own }: OwnTagsProps & { self: boolean }) {
  return self ? <OwnTags {...own} /> : <TagChips tags={own.tags} />;
}

function OwnTags({ tags, onSaved }: OwnTagsProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { signedIn, save } = useMyTags();
  const [editing, setEditing] = useState(false);
  return (
    <ChipRow style={styles.row}>
      <TagChips tags={tags} />
      <Pressable
        accessibilityLabel={t("rcfxTagEdit")}
        accessibilityRole="button"
        disabled={!signedIn}
        hitSlop={REACH}
        onPress={() => setEditing(true)}
        style={({ pressed }) => [styles.edit, pressed && styles.pressed]}
      >
        <Text style={styles.label}>{tags.length > 0 ? `✎ ${t("rcfxTagEdit")}` : `🏷️ ${t("rcfxTagAdd")}`}</Text>
      </Pressable>
      <TagEditor
        initial={tags}
        onClose={() => setEditing(false)}
        onSave={(picked) => save(picked).then(onSaved)}
        visible={editing}
      />
    </ChipRow>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { alignItems: "center", gap: 6 },
    edit: {
      paddingHorizontal: 10,
      paddingVertical: 3,
      borderRadius: 14,
      borderWidth: 1,
      borderStyle: "dashed",
      borderColor: palette.brand,
    },
    pressed: { opacity: 0.5 },
    label: { ...Type.microStrong, color: palette.brand },
  });
