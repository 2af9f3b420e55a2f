import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { QUESTION_LABELS, QUESTION_OPTION_LABELS } from "@/lib/habits/habitLabels";
import type { QuestionId } from "@/lib/habits/questions";
import { Heading } from "@/ui/text";

import { Option } from "./option";

const YES_NO = ["homeAnswerYes", "homeAnswerNo"] as const;

type QuestionStepProps = { id: QuestionId; picked: number | null; onPick(option: number): void };

export function QuestionStep({ id, picked, onPick }: QuestionStepProps) {
  const { t } = useI18n();
  const own = QUESTION_OPTION_LABELS[id];
  return (
    <>
      <Heading live>{t(QUESTION_LABELS[id])}</Heading>
      <View style={[styles.options, !own && styles.row]}>
        {(own ?? YES_NO).map((label, option) => (
          <Option key={label} label={t(label)} on={option === picked} onPress={() => onPick(option)} wide={!!own} />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  options: { gap: 8 },
  row: { flexDirection: "row" },
});
