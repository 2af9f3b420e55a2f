import { type LayoutChangeEvent, StyleSheet, View } from "react-native";

import { open } from "@/lib/app/navigation";
import type { HomeDay } from "@/lib/home/homeDay";
import { usePlanSteps } from "@/lib/home/usePlanSteps";
import { usePlanTimes } from "@/lib/home/usePlanTimes";
import type { LifePlanKey } from "@/lib/life/lifePlan";
import { useSavedLifePlans } from "@/lib/life/useSavedLifePlans";
import { EdgeFade, FADE_ROOM } from "@/ui/edgeFade";
import { GlassFill } from "@/ui/glass";
import { ScrollArea } from "@/ui/scrollArea";
import { NightColor } from "@/ui/tones";

import { BreathingSheet } from "./breathingSheet";
import { NextKeyLine } from "./nextKeyLine";
import { PlanHead } from "./planHead";
import { DayRows, EveningRows } from "./planRows";

type PlanPanelProps = { day: HomeDay; limit: number; onCardLayout(event: LayoutChangeEvent): void };

const ROWS_IN_SIGHT = 3;

const openLifePlan = (goal: LifePlanKey) => open({ pathname: "/my-plan", params: { goal, at: String(Date.now()) } });

/** By day tonight's times, in the evening the steps to tick off. */
export function PlanPanel({ day: { now, period }, limit, onCardLayout }: PlanPanelProps) {
  const { steps, press, breathingSheet } = usePlanSteps(now);
  const times = usePlanTimes(now);
  const lifePlans = useSavedLifePlans().plans.map(({ plan }) => plan);
  const evening = period === "evening";
  const scrolls = evening && steps.length > ROWS_IN_SIGHT;
  return (
    <View>
      <GlassFill radius={24} tone="dark" />
      <View onLayout={onCardLayout} style={[styles.card, { maxHeight: limit }]}>
        <PlanHead bedtimeSet={times.isSet} evening={evening} hasLifePlan={lifePlans.length > 0} steps={steps} />
        <View style={styles.list}>
          <ScrollArea
            contentContainerStyle={scrolls && styles.scrolled}
            nestedScrollEnabled
            showsVerticalScrollIndicator={false}
          >
            {evening ? <EveningRows bedtime={times.bedtime} onPress={press} steps={steps} /> : <DayRows {...times} />}
          </ScrollArea>
          {scrolls && <EdgeFade color={NightColor.card} edge="bottom" />}
        </View>
      </View>
      <NextKeyLine now={now} onOpen={openLifePlan} plans={lifePlans} />
      {breathingSheet && <BreathingSheet {...breathingSheet} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 2, paddingTop: 14, paddingHorizontal: 16, paddingBottom: 6 },
  list: { flexShrink: 1, maxHeight: 138 },
  scrolled: { paddingBottom: FADE_ROOM },
});
