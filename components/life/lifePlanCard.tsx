import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { iconLabel, insightCopy, lifeAddonCopy, lifePlanCopy, totalsCopy } from "@/lib/life/lifeCopy";
import type { SavedLifePlan } from "@/lib/life/savedLifePlans";
import { Tag } from "@/ui/chip";
import { spokenAs } from "@/ui/spoken";
import { Heading } from "@/ui/text";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";
import { LifePlanView } from "./lifePlanView";
import { NightPanel } from "./panels";

const GOLD = { fill: LifeColor.goldFill, ink: LifeColor.gold };

export function LifePlanCard({ plan, insights, bed }: Pick<SavedLifePlan, "plan" | "insights" | "bed">) {
  const { t } = useI18n();
  const addon = lifeAddonCopy(plan);
  const totals = totalsCopy(t, plan);
  const target = plan.goal === "gain_muscle" ? "lifxPlanTargetGain" : "lifxPlanTargetLose";
  return (
    <NightPanel>
      <View style={styles.line}>
        <View style={look.fill}>
          <Text style={look.nightLink}>✨ {t("lifxPlanAi")}</Text>
          <Heading numberOfLines={2} style={styles.title}>
            {t("lifxPlanTitle")}
          </Heading>
        </View>
        <View style={styles.badges}>
          <Tag fill={LifeColor.lavenderFill} ink={NightColor.ink} label={iconLabel(t, lifePlanCopy(plan))} />
          {addon && <Tag {...GOLD} label={iconLabel(t, addon)} />}
          {plan.targetKg !== undefined && <Tag {...GOLD} label={t(target, { value0: plan.targetKg })} />}
        </View>
      </View>
      {totals.parts.length > 0 && (
        <View {...spokenAs(totals.spoken)} style={look.wrap}>
          {totals.parts.map((part) => (
            <Tag key={part} {...GOLD} label={part} />
          ))}
        </View>
      )}
      <View style={look.nightLine} />
      <LifePlanView bed={bed} plan={plan} />
      {insights.map((insight, place) => {
        const { icon, text } = insightCopy(t, insight);
        return (
          <View key={place} style={[styles.line, styles.insight]}>
            <Text aria-hidden style={Type.caption}>
              {icon}
            </Text>
            <Text style={[look.fill, look.nightText]}>{text}</Text>
          </View>
        );
      })}
    </NightPanel>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", gap: 8 },
  title: { ...Type.heading, color: NightColor.ink },
  badges: { alignItems: "flex-end", gap: 4, maxWidth: "55%" },
  insight: { padding: 12, borderRadius: 16, backgroundColor: LifeColor.inset },
});
