import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { open } from "@/lib/app/navigation";
import { QUEST_PLAN_SUP } from "@/lib/challenge/questRules";
import type { PlanStep } from "@/lib/home/usePlanSteps";
import { Button } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { ProgressBadge } from "@/ui/progressHeader";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

type PlanHeadProps = {
  evening: boolean;
  bedtimeSet: boolean;
  hasLifePlan: boolean;
  steps: readonly PlanStep[];
};

export function PlanHead({ evening, bedtimeSet, hasLifePlan, steps }: PlanHeadProps) {
  const { t } = useI18n();
  const views = evening || hasLifePlan;
  const edit = bedtimeSet ? "homeEditPlan" : "homeSetPlan";
  const action = t(views ? "homeViewPlan" : edit);
  return (
    <View style={styles.row}>
      <View style={styles.copy}>
        <View accessibilityRole="header" aria-level={2}>
          <FitText minScale={0.7} style={styles.title} text={t("homePlanTitle")} />
        </View>
        {evening && <EveningProgress steps={steps} />}
        {!evening && !bedtimeSet && <Text style={styles.sub}>{t("homePlanSubUnset")}</Text>}
      </View>
      <Button
        accessibilityLabel={action}
        label={`${action} ↗`}
        onPress={() => open(views ? "/my-plan" : "/bedtime-reminder")}
        size="compact"
        style={styles.action}
        surface="night"
        variant="secondary"
      />
    </View>
  );
}

function EveningProgress({ steps }: Pick<PlanHeadProps, "steps">) {
  const { t } = useI18n();
  const signedIn = useSignedIn() !== null;
  const total = steps.length;
  const done = steps.filter(({ ticked }) => ticked).length;
  const count = t("homePlanSubEvening", { value0: done, value1: total });
  const earns = signedIn && total > 0 && done === total;
  return (
    <View style={styles.row}>
      {total > 0 && <ProgressBadge done={done} label={count} total={total} />}
      <Text numberOfLines={2} style={styles.sub}>
        {earns ? t("homePlanAllDone", { value0: QUEST_PLAN_SUP }) : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 6 },
  copy: { flex: 1, gap: 3 },
  title: { ...Type.subheading, color: NightColor.ink },
  sub: { ...Type.micro, flexShrink: 1, color: NightColor.muted },
  action: { paddingHorizontal: 10, backgroundColor: NightColor.cardLine },
});
