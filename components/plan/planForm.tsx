import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { planStepLabel } from "@/lib/habits/habitLabels";
import { hasStep, PLAN_ITEM_IDS } from "@/lib/plan/bedtimePlan";
import { planFull } from "@/lib/plan/planEditing";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { Chip, ChipRow, Tag } from "@/ui/chip";
import { RowGroup } from "@/ui/listRow";
import { Heading, Subheading, Paragraph, Note } from "@/ui/text";
import { Spacing } from "@/ui/theme";
import { BedtimeCard } from "./bedtimeCard";
import { FormStep } from "./formStep";
import { ActionRow } from "./actionRow";
import { EditorColumn } from "./editorColumn";

const LAYERS = { ios: "square.stack.3d.up", android: "layers" } as const;

type PlanFormProps = { editor: PlanEditor; onPickTime: () => void; onOpenSound: () => void };

export function PlanForm({ editor, onPickTime, onOpenSound }: PlanFormProps) {
  const { plan, limit, busy } = editor;
  const { t } = useI18n();
  const [expanded, setExpanded] = useState(false);
  return (
    <EditorColumn editor={editor}>
      <View>
        <Heading>{t("planBedtimeQuestion")}</Heading>
        <Note>{t("planBedtimeHint")}</Note>
      </View>
      <BedtimeCard editor={editor} onPickTime={onPickTime} />
      <View>
        <View style={styles.head}>
          <Subheading>{t("planStepsTitle")}</Subheading>
          <Tag label={t("homePlanProgress", { value0: plan.items.length, value1: limit })} />
          {plan.source === "ai" && <Tag label={t("planAiBadge")} />}
        </View>
        <Note numberOfLines={1}>{t("planStepsHintRevoz")}</Note>
      </View>
      {plan.items.length === 0 ? (
        <Paragraph muted>{t("planEmpty")}</Paragraph>
      ) : (
        <RowGroup>
          {plan.items.map((step) => (
            <FormStep key={step.id} editor={editor} onOpenSound={onOpenSound} step={step} />
          ))}
        </RowGroup>
      )}
      <ActionRow disabled={busy} icon="✦" label={t("planAiRearrange")} mark="→" onPress={editor.rearrange} />
      <ActionRow
        accessibilityState={{ expanded }}
        icon="⊕"
        label={t("planTemplateTitle")}
        mark={expanded ? "⌃" : "→"}
        onPress={() => setExpanded(!expanded)}
      />
      {expanded && (
        <ChipRow>
          {PLAN_ITEM_IDS.filter((id) => !hasStep(plan, id)).map((id) => (
            <Chip
              key={id}
              disabled={busy || planFull(plan, limit)}
              label={`+ ${t(planStepLabel(id, plan))}`}
              onPress={() => editor.addStep(id)}
            />
          ))}
        </ChipRow>
      )}
      <ActionRow
        accessibilityRole="link"
        icon={LAYERS}
        label={t("planFindRecipes")}
        mark="→"
        onPress={() => open("/community")}
      />
    </EditorColumn>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: Spacing.two, marginVertical: Spacing.one },
});
