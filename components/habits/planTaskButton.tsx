import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { EXPERIMENT_TASK, EXPERIMENT_TASK_LEAD, type ExperimentTaskState } from "@/lib/habits/experimentTask";
import type { ExperimentId } from "@/lib/habits/experiments";
import { PLAN_ITEM_LABELS } from "@/lib/habits/habitLabels";
import { Appear } from "@/ui/appear";
import { Button } from "@/ui/button";
import { spokenAs } from "@/ui/spoken";
import { STACK_TONES } from "@/ui/stackedCards";
import { ErrorText } from "@/ui/text";
import { NightColor, useSurface } from "@/ui/tones";
import { Type } from "@/ui/type";

const ADDED_ON_DARK = { fill: "rgba(127,211,168,0.18)", ink: "#7FD3A8" };

/** The card that it stands on. */
export type PlanTaskTone = "light" | "dark" | "gold";

type PlanTaskButtonProps = {
  id: ExperimentId;
  /** Null while the plan loads. */
  state: ExperimentTaskState | null;
  saving: boolean;
  failed: boolean;
  tone?: PlanTaskTone;
  onAdd: () => void;
  onOpenPlan: () => void;
};

/** Names the bedtime step of an experiment and adds it to the plan. */
export function PlanTaskButton(props: PlanTaskButtonProps) {
  const { id, state, saving, failed, tone = "light", onAdd, onOpenPlan } = props;
  const { t } = useI18n();
  const dark = tone === "dark";
  const { palette } = useSurface(dark ? "night" : "auto");
  const muted = { light: palette.textMuted, dark: NightColor.muted, gold: STACK_TONES.gold.muted }[tone];
  const step = t(PLAN_ITEM_LABELS[EXPERIMENT_TASK[id]]);
  const lead = EXPERIMENT_TASK_LEAD[id];
  const full = state === "full";
  const added = dark ? ADDED_ON_DARK : { fill: palette.successBg, ink: palette.success };
  const adding = saving ? "aip3TaskSaving" : "aip3TaskAdd";
  return (
    <View style={styles.task}>
      <Text numberOfLines={2} style={[Type.micro, { color: muted }]}>
        {t("aip3TaskLine", { value0: lead ? t("aip3TaskBefore", { value0: step, value1: lead }) : step })}
      </Text>
      {state === "added" ? (
        <Appear style={styles.within}>
          <View {...spokenAs(t("aip3TaskAdded"))} style={[styles.added, { backgroundColor: added.fill }]}>
            <Text numberOfLines={1} style={[Type.captionStrong, { color: added.ink }]}>
              {t("aip3TaskAdded")}
            </Text>
          </View>
        </Appear>
      ) : (
        <Button
          label={t(full ? "aip3TaskFull" : adding)}
          variant={full || dark ? "secondary" : "primary"}
          size="compact"
          surface={dark ? "night" : "auto"}
          disabled={saving || state === null}
          onPress={full ? onOpenPlan : onAdd}
          style={styles.within}
        />
      )}
      {failed && (
        <ErrorText style={[Type.micro, { color: tone === "gold" ? muted : palette.error }]}>
          {t("aip3TaskError")}
        </ErrorText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  task: { gap: 6, alignItems: "flex-start" },
  within: { maxWidth: "100%" },
  added: { justifyContent: "center", minHeight: 38, paddingHorizontal: 14, borderRadius: 19 },
});
