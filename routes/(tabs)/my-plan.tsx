import { useLocalSearchParams } from "expo-router";
import { View } from "react-native";

import { LifePlanTeaser } from "@/components/life/lifePlanTeaser";
import { MyPlanActions } from "@/components/plan/myPlanActions";
import { MyPlanHeader } from "@/components/plan/myPlanHeader";
import { PlanTicket } from "@/components/plan/planTicket";
import { RecipeSound } from "@/components/recipes/recipeSound";
import { useI18n } from "@/i18n/language";
import { goHome } from "@/lib/app/navigation";
import { isLifePlanKey } from "@/lib/life/lifePlan";
import { routineMinutes } from "@/lib/plan/bedtimePlan";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";
import { useScrollToSection } from "@/lib/plan/useScrollToSection";
import { useBedtime } from "@/lib/plan/useBedtime";
import { RECIPE_NOTE_MAX, RECIPE_TITLE_MAX } from "@/lib/recipes/draft";
import { Appear } from "@/ui/appear";
import { SecondaryButton } from "@/ui/button";
import { Page, TAB_EDGES } from "@/ui/page";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

const textOf = (value: unknown, most: number) => (typeof value === "string" ? value.trim().slice(0, most) : "");

export default function MyPlanScreen() {
  const { t } = useI18n();
  const params = useLocalSearchParams();
  const { effective, loaded } = useBedtimePlan();
  const bedtime = useBedtime();
  const { plan } = effective;
  const title = textOf(params.title, RECIPE_TITLE_MAX) || t("rcpxMyPlanDefaultName");
  const goal = isLifePlanKey(params.goal) ? params.goal : undefined;
  const at = typeof params.at === "string" ? params.at : undefined;
  const { scrollRef, onSectionLayout } = useScrollToSection(goal ? `${goal}:${at}` : null);

  return (
    <Page edges={TAB_EDGES} gap={14} scrollRef={scrollRef}>
      <MyPlanHeader bedtime={bedtime} minutes={routineMinutes(plan.items)} />
      <Appear>
        <PlanTicket
          bedtime={bedtime}
          loaded={loaded}
          note={textOf(params.note, RECIPE_NOTE_MAX)}
          plan={plan}
          title={title}
        />
      </Appear>
      {plan.sound && <RecipeSound label={title} mix={plan.sound} />}
      <Appear index={1}>
        <MyPlanActions />
      </Appear>
      <View onLayout={onSectionLayout}>
        <LifePlanTeaser focus={at} goal={goal} />
      </View>
      <SecondaryButton label={t("rcpxBackHome")} onPress={goHome} />
    </Page>
  );
}
