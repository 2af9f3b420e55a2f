import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { type I18n, useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { blockTitle } from "@/lib/life/lifeCopy";
import type { LifePlan } from "@/lib/life/lifePlan";
import { nextKeyPoint } from "@/lib/life/lifeSchedule";
import { allTasksDone, type LifeTodayAll } from "@/lib/life/lifeToday";
import { useLifeTracker } from "@/lib/life/useLifeTracker";
import { useSavedLifePlans } from "@/lib/life/useSavedLifePlans";
import { present } from "@/lib/numbers/averages";
import { minuteOfDay } from "@/lib/time/clockTime";
import { useMinuteClock } from "@/lib/app/useMinuteClock";

import { DoorCard } from "./doorCard";
import { type DeckRequest, LifeButler } from "./lifeButler";

/** The life plan's place on the my-plan tab: an invitation, or the saved plans' day. */
export function LifePlanTeaser(request: DeckRequest) {
  const { t } = useI18n();
  const { plans, loaded } = useSavedLifePlans();
  if (!loaded) return null;
  if (plans.length > 0) return <FoldedButler {...request} plans={plans.map(({ plan }) => plan)} />;
  return (
    <DoorCard body={t("lifxMyCardEmptyCopy")} onPress={() => open("/life-plan")} title={`✨ ${t("lifxMyCardEmpty")}`} />
  );
}

/**
 * Follows the order of the plans, as the open deck does; home names the soonest of all. Without a key point ahead, only
 * a day without an open task has something to say.
 */
function nextKeyLine(
  t: I18n["t"],
  plans: readonly LifePlan[],
  all: LifeTodayAll | null,
  now: Date,
): string | undefined {
  const block = plans.map((plan) => nextKeyPoint(plan, minuteOfDay(now))).find(present);
  if (!block) return all && allTasksDone(all) ? t("lbtxNextAllDone") : undefined;
  return t("lifxNextKey", {
    value0: block.time,
    value1: block.kind === "winddown" ? t("lifxKeyWinddown") : blockTitle(t, block),
  });
}

function FoldedButler({ goal, focus, plans }: DeckRequest & { plans: readonly LifePlan[] }) {
  const { t } = useI18n();
  const now = useMinuteClock();
  const { all } = useLifeTracker(now);
  const [expanded, setExpanded] = useState(Boolean(focus));
  const [seen, setSeen] = useState(focus);
  if (seen !== focus) {
    setSeen(focus);
    if (focus) setExpanded(true);
  }
  return (
    <View style={styles.deck}>
      <DoorCard
        body={nextKeyLine(t, plans, all, now)}
        expanded={expanded}
        onPress={() => setExpanded(!expanded)}
        title={`🗓️ ${t("lifxSavedTitle")}`}
      />
      {expanded && <LifeButler focus={focus} goal={goal} />}
    </View>
  );
}

const styles = StyleSheet.create({ deck: { gap: 12 } });
