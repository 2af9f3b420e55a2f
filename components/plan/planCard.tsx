import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useI18n } from "@/i18n/language";
import type { PlanItemId } from "@/lib/plan/bedtimePlan";
import { firstReminderMinutes } from "@/lib/plan/reminders";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { Button } from "@/ui/button";
import { Chip, Tag } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { ScrollArea } from "@/ui/scrollArea";
import { Subheading, Note } from "@/ui/text";
import { Spacing } from "@/ui/theme";
import { touchSlop } from "@/ui/type";
import { BedtimeRow } from "./bedtimeRow";
import { PlanCardStep } from "./planCardStep";

type PlanCardProps = { editor: PlanEditor; compact?: boolean; onPickTime: () => void; onOpenSound: () => void };

/** Tonight's plan, pinned above the chat. */
export function PlanCard({ editor, compact = false, onPickTime, onOpenSound }: PlanCardProps) {
  const { plan, bedtime, wake, recipe, changed, busy } = editor;
  const { t, clockAtMinutes } = useI18n();
  const [unfolded, setUnfolded] = useState(true);
  const [openStep, setOpenStep] = useState<PlanItemId | null>(null);
  const [first] = plan.items;
  const reminder = t("plxReminder", { value0: clockAtMinutes(firstReminderMinutes(bedtime, plan.items).minutes) });
  const origin = recipe?.title ? t("plxRecipeFrom", { value0: recipe.title }) : t("plxRecipeGeneric");

  const fold = () => {
    setUnfolded(!unfolded);
    setOpenStep(null);
  };
  const undo = () => {
    setOpenStep(null);
    editor.undo();
  };

  return (
    <ThemeGlass padding={12} style={styles.card}>
      <View style={styles.head}>
        <Subheading>{t("plxCardTitle")}</Subheading>
        {changed && <Tag label={t("plxUnsaved")} />}
        {compact ? null : (
          <Chip
            accessibilityLabel={t(unfolded ? "plxCollapse" : "plxExpand")}
            accessibilityState={{ expanded: unfolded }}
            height={32}
            hitSlop={touchSlop(32)}
            label={unfolded ? "⌃" : "⌄"}
            onPress={fold}
            style={styles.fold}
          />
        )}
      </View>
      {recipe && (
        <Note
          numberOfLines={1}
          style={styles.origin}
        >{`🧪 ${origin}${recipe.edited ? ` · ${t("plxRecipeEdited")}` : ""}`}</Note>
      )}
      <BedtimeRow editor={editor} onPickTime={onPickTime} />
      <Note style={styles.centred}>{`🔔 ${reminder}   ⏰ ${t("plxWake", { value0: clockAtMinutes(wake) })}`}</Note>
      {unfolded && !compact ? (
        <ScrollArea nestedScrollEnabled showsVerticalScrollIndicator={false} style={styles.steps}>
          {first ? null : <Note style={styles.centred}>{t("plxCardEmpty")}</Note>}
          {plan.items.map((step) => (
            <PlanCardStep
              key={step.id}
              editor={editor}
              expanded={step.id === openStep}
              onOpenSound={onOpenSound}
              onToggle={() => setOpenStep(step.id === openStep ? null : step.id)}
              step={step}
            />
          ))}
        </ScrollArea>
      ) : (
        <Pressable accessibilityRole="button" disabled={compact} hitSlop={12} onPress={() => setUnfolded(true)}>
          <Note live numberOfLines={1} style={styles.centred}>
            {first
              ? t("plxStepsSummary", {
                  value0: plan.items.length,
                  value1: clockAtMinutes(bedtime + first.offset),
                  count: plan.items.length,
                })
              : t("plxCardEmpty")}
          </Note>
        </Pressable>
      )}
      {changed && (
        <Button disabled={busy} label={`↺ ${t("plxDiscard")}`} onPress={undo} style={styles.undo} variant="text" />
      )}
    </ThemeGlass>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.one },
  head: { flexDirection: "row", alignItems: "center", gap: Spacing.two, paddingLeft: Spacing.two },
  fold: { width: 32, minWidth: 32, marginLeft: "auto", paddingHorizontal: 0 },
  origin: { paddingHorizontal: Spacing.two },
  centred: { textAlign: "center" },
  steps: { maxHeight: 184 },
  undo: { alignSelf: "center", marginVertical: -6 },
});
