import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { togglePick } from "@/lib/recipes/vocabulary";
import { Chip } from "@/ui/chip";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { HomeSize } from "@/ui/tones";

import { Next, type StageProps } from "./chatStages";
import { Choices, useChoices } from "./choices";

export function StartStage({ editor, chat }: StageProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { templates } = useChoices();
  return (
    <>
      <Choices
        inChat
        onPick={(id, label) => {
          editor.pickTemplate(id);
          chat.say(label, "steps");
        }}
        options={templates}
      />
      <Chip
        height={HomeSize.pill}
        label={t("rcpxAi")}
        onPress={() => chat.say(t("rcpxAi"), "aiGoal")}
        style={styles.accent}
        textStyle={styles.accentText}
      />
    </>
  );
}

export function GoalStage({ chat }: StageProps) {
  const { goals } = useChoices();
  return (
    <Choices
      inChat
      onPick={(goal, label) => {
        chat.answer({ goal });
        chat.say(label, "aiWindow");
      }}
      options={goals}
    />
  );
}

export function WindowStage({ chat }: StageProps) {
  const { windows } = useChoices();
  return (
    <Choices
      inChat
      onPick={(windowMin, label) => {
        chat.answer({ windowMin });
        chat.say(label, "aiPrefer");
      }}
      options={windows}
    />
  );
}

export function PreferStage({ chat }: StageProps) {
  const { t } = useI18n();
  const { preferences } = useChoices();
  const { prefer } = chat.answers;
  const labels = prefer.map((chosen) => preferences.find(({ id }) => id === chosen)?.label);
  return (
    <>
      <Choices
        chosen={prefer}
        inChat
        onPick={(id) => chat.answer({ prefer: togglePick(prefer, id, preferences.length) })}
        options={preferences}
      />
      <Next
        answer={labels.join(t("rcpxListSep"))}
        none={t("rcpxAiPreferNone")}
        onAnswer={(said) => chat.say(said, "aiBreath")}
      />
    </>
  );
}

export function StyleStage({ editor, chat }: StageProps) {
  const { styles } = useChoices();
  return (
    <Choices
      inChat
      onPick={(breathStyle, label) => {
        editor.generate({ ...chat.answers, breathStyle });
        chat.say(label, "steps", "rcpxAiReady");
      }}
      options={styles}
    />
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    accent: { alignSelf: "flex-start", borderWidth: 1.5, borderColor: palette.brand },
    accentText: { color: palette.brand },
  });
