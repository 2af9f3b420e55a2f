import { StyleSheet, Text, View } from "react-native";

import { GOOD_COLOR } from "@/components/analysis/reportTone";
import { type Translate, useI18n } from "@/i18n/language";
import type { DaySuggestion } from "@/lib/analysis/daySuggestions";
import { DAY_FROM_COPY, SUGGESTION_COPY } from "@/lib/analysis/daytimeCopy";
import type { Daytime } from "@/lib/analysis/useDaytime";
import type { Href } from "@/lib/app/navigation";
import { GlassButton } from "@/ui/button";
import { Chip, Tag } from "@/ui/chip";
import { showDialog } from "@/ui/dialogQueue";
import { GlassCard } from "@/ui/glass";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";
import { SceneHead } from "./sceneHead";

type NextDayProps = { reading: Daytime; go: (target: Href) => void };

export function NextDayCard({ reading, go, words }: NextDayProps & { words: Translate }) {
  const { t, clockAtMinutes } = useI18n();
  const { day, suggestions, daytime } = reading;
  const frame = t("rpxPlanSub", { value0: clockAtMinutes(day.bed), value1: clockAtMinutes(day.wake) });
  return (
    <GlassCard style={styles.card} tone="dark">
      <SceneHead scene="levelUp" sub={`${frame} · ${words(DAY_FROM_COPY[day.from])}`} title={t("rpxPlanTitle")} />
      <View>
        {suggestions.map((step, place) => (
          <View key={step.id} style={styles.step}>
            <View style={styles.rail}>
              <Text style={styles.time}>{clockAtMinutes(step.at)}</Text>
              {place < suggestions.length - 1 && <View style={styles.line} />}
            </View>
            <StepBox go={go} reading={reading} step={step} />
          </View>
        ))}
      </View>
      <View style={look.wrap}>
        {daytime.hasPlan && (
          <GlassButton compact label={t("rpxReminders")} onPress={() => go("/my-plan")} style={look.grow} />
        )}
        <GlassButton compact label={t("rpxBedReminder")} onPress={() => go("/bedtime-reminder")} style={look.grow} />
      </View>
      <Text style={[look.nightNote, look.centred]}>{t("rpxScienceNote")}</Text>
    </GlassCard>
  );
}

function StepBox({ step, reading, go }: NextDayProps & { step: DaySuggestion }) {
  const { t } = useI18n();
  const { emoji, title, why } = SUGGESTION_COPY[step.id];
  const [tonight, inDay] = [reading.tonightState(step), reading.inDayPlan(step)];
  const save = (add: Daytime["addToDay"]) => void add(step).catch(() => showDialog(t("rpxSaveFailed")));
  return (
    <View style={[look.fill, styles.box, step.focus && styles.focus]}>
      <View style={look.wrap}>
        <Text style={styles.title}>
          {emoji} {t(title)}
        </Text>
        {step.focus && (
          <Tag fill={LifeColor.forYou} ink={LifeColor.onForYou} label={t("rpxForYou")} style={styles.forYou} />
        )}
      </View>
      <Text style={look.nightNote}>{t(why)}</Text>
      {(tonight !== null || inDay !== null) && (
        <View style={look.wrap}>
          {tonight === "added" && <Text style={styles.added}>✓ {t("rpxAddedTonight")}</Text>}
          {tonight === "open" && <Action label={t("rpxAddTonight")} onPress={() => save(reading.addTonight)} />}
          {tonight === "full" && <Action label={t("rpxPlanFull")} onPress={() => go("/bedtime-reminder")} />}
          {inDay === true && <Text style={styles.added}>✓ {t("rpxAddedDay")}</Text>}
          {inDay === false && <Action label={t("rpxAddDay")} onPress={() => save(reading.addToDay)} />}
        </View>
      )}
    </View>
  );
}

function Action({ label, onPress }: { label: string; onPress: () => void }) {
  return <Chip height={32} label={`+ ${label}`} onPress={onPress} style={styles.action} textStyle={styles.actionInk} />;
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  step: { flexDirection: "row", gap: 8 },
  rail: { width: 46, alignItems: "center", gap: 6, paddingTop: 12 },
  time: { ...Type.caption, ...Type.figure, color: NightColor.ink, textAlign: "center" },
  line: { flex: 1, width: 1, backgroundColor: LifeColor.rail },
  box: {
    gap: 6,
    marginBottom: 8,
    padding: 11,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: "transparent",
    backgroundColor: LifeColor.inset,
  },
  focus: { borderColor: LifeColor.forYou },
  title: { ...Type.captionStrong, flexShrink: 1, color: NightColor.ink },
  forYou: { paddingHorizontal: 8, paddingVertical: 1 },
  added: { ...Type.microStrong, color: GOOD_COLOR },
  action: { paddingHorizontal: 10, backgroundColor: LifeColor.lavenderFill },
  actionInk: { ...Type.microStrong, color: NightColor.ink },
});
