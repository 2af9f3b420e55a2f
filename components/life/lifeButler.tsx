import { useState } from "react";
import { Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { blockTitle, iconLabel, lifeKeyCopy } from "@/lib/life/lifeCopy";
import { type LifePlanKey, lifePlanKey } from "@/lib/life/lifePlan";
import { allTasksDone, type LifeTodayAll } from "@/lib/life/lifeToday";
import { useLifeTracker } from "@/lib/life/useLifeTracker";
import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { Button } from "@/ui/button";

import { DayFigures } from "./dayFigures";
import { LifeColor, look } from "./lifeLook";
import { DayPanel, NightPanel } from "./panels";
import { PlanSwitcher } from "./planSwitcher";
import { ReminderSwitches } from "./reminderSwitches";
import { TodayChecklist } from "./todayChecklist";

/** Each new `focus` opens the deck on the plan of `goal`. */
export type DeckRequest = { goal?: LifePlanKey; focus?: string };

// A mark shows at once, and is written again with the next one.
const ignore = () => undefined;
const planAnew = (goal: LifePlanKey) => open({ pathname: "/life-plan", params: { goal, from: "plan" } });

export function LifeButler({ goal, focus }: DeckRequest) {
  const { t } = useI18n();
  const { loaded, all, plans, complete, skip, undo } = useLifeTracker(useMinuteClock());
  const [selected, setSelected] = useState(goal);
  const [seen, setSeen] = useState(focus);
  if (seen !== focus) {
    setSeen(focus);
    if (goal) setSelected(goal);
  }

  const shown = all?.plans.find(({ plan }) => lifePlanKey(plan) === selected) ?? all?.plans[0];
  if (!loaded || !all || !shown) return null;
  const key = lifePlanKey(shown.plan);
  const notes = Object.fromEntries(
    all.plans.map(({ plan, today }) => [
      lifePlanKey(plan),
      t("lbtxProgressShort", { value0: today.done, value1: today.total }),
    ]),
  );
  return (
    <>
      <PlanSwitcher
        goals={plans.map(lifePlanKey)}
        notes={notes}
        onAdd={planAnew}
        onSelect={setSelected}
        selected={key}
      />
      {plans.length > 1 && <AllPlans all={all} />}
      <NightPanel>
        <DayFigures plan={shown.plan} today={shown.today} />
        <ReminderSwitches plans={plans} />
        <View style={look.wrap}>
          <Button
            label={`✏️ ${t("lbtxAdjust")}`}
            onPress={() => open({ pathname: "/life-plan", params: { edit: "1", goal: key } })}
            size="compact"
            style={look.grow}
          />
          <Button
            label={`✨ ${t("lbtxRegenerate")}`}
            onPress={() => planAnew(key)}
            size="compact"
            style={look.grow}
            variant="secondary"
            fill={LifeColor.inset}
          />
        </View>
      </NightPanel>
      <TodayChecklist
        key={key}
        onComplete={(index, completion) => void complete(key, index, completion).catch(ignore)}
        onSkip={(index) => void skip(key, index).catch(ignore)}
        onUndo={(index) => void undo(key, index).catch(ignore)}
        today={shown.today}
      />
    </>
  );
}

function AllPlans({ all }: { all: LifeTodayAll }) {
  const { t } = useI18n();
  const { done, total, next } = all;
  return (
    <DayPanel>
      <View>
        <Text style={look.dayTitle}>{t("mpxAllToday", { value0: done, value1: total })}</Text>
        {next ? (
          <Text style={look.dayText}>
            {t("lbtxNextTitle")} · {next.row.block.time} {blockTitle(t, next.row.block)} ·{" "}
            {iconLabel(t, lifeKeyCopy(next.key))}
          </Text>
        ) : (
          allTasksDone(all) && <Text style={look.dayText}>{t("lbtxNextAllDone")}</Text>
        )}
      </View>
    </DayPanel>
  );
}
