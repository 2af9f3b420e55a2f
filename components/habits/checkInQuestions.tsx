import { StyleSheet, useWindowDimensions, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { pickedOption } from "@/lib/habits/answers";
import { ENERGIES } from "@/lib/habits/habits";
import type { CheckIn } from "@/lib/habits/useCheckIn";
import { Button } from "@/ui/button";
import { DoneButton } from "@/ui/doneButton";
import { ScrollArea } from "@/ui/scrollArea";
import { Heading } from "@/ui/text";

import { Option } from "./option";
import { QuestionStep } from "./questionStep";
import { RatingStep } from "./ratingStep";

const ENERGY_LABELS = { high: "homeEnergyHigh", ok: "homeEnergyOk", low: "homeEnergyLow" } as const;

/** A phone held sideways has no room for the question and the buttons at once. */
const ROOM_FOR_BOTH = 480;

/** The current step, and the ways on from it. */
export function CheckInQuestions({ checkIn }: { checkIn: CheckIn }) {
  const { t } = useI18n();
  const { step, entry, quick, last, answered } = checkIn;
  const low = useWindowDimensions().height < ROOM_FOR_BOTH;
  if (!step) return null;

  const forward = last ? (
    <DoneButton
      burst
      disabled={!answered}
      label={t("homeQuestionsDone")}
      onDone={checkIn.thank}
      onPress={checkIn.submit}
      tone="accent"
    />
  ) : (
    <Button
      accessibilityLabel={t("checkInNext")}
      disabled={!answered}
      label={`${t("checkInNext")} →`}
      onPress={checkIn.advance}
    />
  );
  const buttons = (
    <View>
      {!quick && forward}
      <Button label={t("checkInSkip")} onPress={checkIn.skip} variant="text" />
    </View>
  );

  return (
    <>
      {/* Each question begins at its top, however far the last one was scrolled. */}
      <ScrollArea
        key={checkIn.place}
        alwaysBounceVertical={false}
        contentContainerStyle={styles.step}
        style={styles.body}
      >
        {step.kind === "rating" && <RatingStep onRate={checkIn.rate} quick={quick} rating={entry?.rating} />}
        {step.kind === "question" && (
          <QuestionStep
            id={step.id}
            onPick={(option) => checkIn.answer(step.id, option)}
            picked={pickedOption(entry, step.id)}
          />
        )}
        {step.kind === "energy" && (
          <>
            <Heading live>{t("homeEnergyTitle")}</Heading>
            <View style={styles.choices}>
              {ENERGIES.map((energy) => (
                <Option
                  key={energy}
                  label={t(ENERGY_LABELS[energy])}
                  on={energy === entry?.energy}
                  onPress={() => checkIn.setEnergy(energy)}
                />
              ))}
            </View>
          </>
        )}
        {low && buttons}
      </ScrollArea>
      {!low && buttons}
    </>
  );
}

const styles = StyleSheet.create({
  body: { flexGrow: 0, maxHeight: 360 },
  step: { gap: 12 },
  choices: { gap: 8 },
});
