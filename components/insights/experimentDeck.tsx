import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";

import type { PlanTaskTone } from "@/components/habits/planTaskButton";
import { useI18n } from "@/i18n/language";
import type { ExperimentId } from "@/lib/habits/experiments";
import type { ExperimentDeckState } from "@/lib/insights/useExperimentDeck";
import { Appear } from "@/ui/appear";
import { ThemeGlass } from "@/ui/glass";
import { Rail } from "@/ui/rail";
import { ErrorText, Note } from "@/ui/text";

import { ExperimentHistory } from "./experimentHistory";
import { RunningCard } from "./runningCard";
import { SUGGESTION_WIDTH, SuggestionCard } from "./suggestionCard";

type ExperimentDeckProps = ExperimentDeckState & {
  /** The button that adds an experiment's step to the bedtime plan. */
  renderTask?(id: ExperimentId, tone: PlanTaskTone): ReactNode;
  onMakeRecipe?(id: ExperimentId): void;
};

/** The running experiment or some to choose from, above those that are done. */
export function ExperimentDeck(props: ExperimentDeckProps) {
  const { active, progress, busy, suggestions, history, error, renderTask } = props;
  const { t } = useI18n();
  const current = active && progress && { active, progress };
  /** Over already, and in sight until its check mark is drawn. */
  const [finished, setFinished] = useState<typeof current>(null);
  const running = finished ?? current;
  const finish = async () => {
    setFinished(running);
    const saved = await props.onFinish();
    if (!saved) setFinished(null);
    return saved;
  };
  return (
    <View style={styles.deck}>
      <Note>{t("aipx2ExpSub")}</Note>
      {running ? (
        <RunningCard
          {...props}
          {...running}
          onFinish={finish}
          onFinished={() => setFinished(null)}
          task={renderTask?.(running.active.id, "dark")}
        />
      ) : busy ? (
        <ThemeGlass>
          <Note>{busy}</Note>
        </ThemeGlass>
      ) : (
        <Rail cardWidth={SUGGESTION_WIDTH} contentContainerStyle={styles.rail}>
          {suggestions.map((id, index) => (
            <Appear key={id} index={index}>
              <SuggestionCard
                first={index === 0}
                id={id}
                onStart={() => props.onStart(id)}
                task={renderTask?.(id, "light")}
              />
            </Appear>
          ))}
        </Rail>
      )}
      {error && <ErrorText>{t(error)}</ErrorText>}
      {history.length > 0 && (
        <ExperimentHistory history={history} keptStep={props.keptStep} onMakeRecipe={props.onMakeRecipe} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  deck: { gap: 12 },
  // Room for the cards' shadows.
  rail: { paddingBottom: 10 },
});
