import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type ChoiceProps, usePendingChoice } from "@/lib/app/usePendingChoice";
import { BIO_IDS, BIO_LABELS, type BioId } from "@/lib/recipes/vocabulary";
import { Chip } from "@/ui/chip";
import { SaveSheet } from "@/ui/saveSheet";
import { Note, Title } from "@/ui/text";

export function BioSheet({ visible, ...editing }: ChoiceProps<BioId | null> & { visible: boolean }) {
  const { t } = useI18n();
  const { choice, choose, busy, error, save, close } = usePendingChoice(editing, "slpxBioError");
  const title = t("tplxBioSheetTitle");
  return (
    <SaveSheet
      busy={busy}
      cancelLabel={t("slpxBioCancel")}
      error={error && t(error)}
      label={title}
      onClose={close}
      onSave={save}
      saveLabel={t(choice ? "slpxBioSave" : "tplxBioClear")}
      visible={visible}
    >
      <Title>{title}</Title>
      <Note>{t("tplxBioSheetBody")}</Note>
      <View accessibilityLabel={title} accessibilityRole="radiogroup" style={styles.lines}>
        {BIO_IDS.map((id) => (
          <Chip
            key={id}
            accessibilityRole="radio"
            height={44}
            label={t(BIO_LABELS[id])}
            onPress={() => choose(id === choice ? null : id)}
            selected={id === choice}
            style={styles.line}
          />
        ))}
      </View>
    </SaveSheet>
  );
}

const styles = StyleSheet.create({ lines: { gap: 6 }, line: { justifyContent: "flex-start", borderRadius: 14 } });
