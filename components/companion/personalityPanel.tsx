import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import {
  type CompanionPersonality,
  PRESET_IDS,
  type PresetId,
  PRESETS,
  TALK_LABELS,
  TALK_LEVELS,
} from "@/lib/companion/personality";
import { useCompanionPersonality } from "@/lib/companion/usePersonality";
import { useRevozAddress } from "@/lib/companion/voice";
import { showDialog } from "@/ui/dialogQueue";
import { ThemeGlass } from "@/ui/glass";
import { Divider, SwitchRow } from "@/ui/listRow";
import { RadioChips } from "@/ui/radioGroup";
import { ErrorText, Heading, Note, Paragraph } from "@/ui/text";

import { NicknameChoice } from "./nicknameChoice";
import { PresetCard } from "./presetCard";

export function PersonalityPanel() {
  const { t } = useI18n();
  const { personality, loaded, change } = useCompanionPersonality();
  const { buddy } = useRevozAddress();
  const [failed, setFailed] = useState(false);

  const save = async (partial: Partial<CompanionPersonality>) => {
    setFailed(false);
    setFailed(!(await change(partial)));
  };
  const choose = (preset: PresetId) => {
    if (!loaded || preset === personality.preset) return;
    const confirm = () => void save({ preset });
    if (!PRESETS[preset].confirm) return confirm();
    showDialog(t("psxRoastAsk"), t("psxRoastAskBody"), [
      { text: t("psxRoastNo"), style: "cancel" },
      { text: t("psxRoastYes"), onPress: confirm },
    ]);
  };

  return (
    <View style={styles.column}>
      <View style={styles.words}>
        <Heading>{t("psxTitle")}</Heading>
        <Paragraph muted>{t("psxLead", { value0: buddy })}</Paragraph>
        <Note>{t("psxSampleHint")}</Note>
      </View>
      <View accessibilityLabel={t("psxTitle")} accessibilityRole="radiogroup" style={styles.column}>
        {PRESET_IDS.map((preset) => (
          <PresetCard key={preset} onChoose={() => choose(preset)} personality={personality} preset={preset} />
        ))}
      </View>
      <ThemeGlass radius={22} style={styles.column}>
        <Paragraph>{t("psxTalkTitle")}</Paragraph>
        <RadioChips
          grow
          label={t("psxTalkTitle")}
          onChange={(talk) => save({ talk })}
          options={TALK_LEVELS.map((value) => ({ value, label: t(TALK_LABELS[value]) }))}
          value={personality.talk}
        />
        <Divider />
        <SwitchRow
          hint={t("psxEmojiSub")}
          label={t("psxEmojiTitle")}
          onChange={(emoji) => save({ emoji })}
          style={styles.switch}
          value={personality.emoji}
        />
        <Divider />
        <View style={styles.words}>
          <Paragraph>{t("psxNickTitle")}</Paragraph>
          <Note>{t("psxNickSub")}</Note>
        </View>
        <NicknameChoice nickname={personality.nickname} onSave={(nickname) => save({ nickname })} />
        {failed && <ErrorText>{t("psxSaveFailed")}</ErrorText>}
      </ThemeGlass>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  words: { gap: 2 },
  switch: { minHeight: 44, paddingVertical: 0 },
});
