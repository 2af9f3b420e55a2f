import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { iconLabel, LIFE_KIND, totalsCopy } from "@/lib/life/lifeCopy";
import { LIFE_MAX_BLOCKS } from "@/lib/life/lifePlan";
import { LIFE_ADD_KINDS } from "@/lib/life/planRows";
import { type PlanEditing, usePlanRows } from "@/lib/life/usePlanRows";
import { Button } from "@/ui/button";
import { ChipRow } from "@/ui/chip";
import { DoneButton } from "@/ui/doneButton";
import { spokenAs } from "@/ui/spoken";
import { Subheading } from "@/ui/text";
import { Type } from "@/ui/type";

import { BlockControls } from "./blockControls";
import { EditorRowHead } from "./editorRowHead";
import { LifeColor, look } from "./lifeLook";
import { PanelChip } from "./panelChip";
import { NightPanel } from "./panels";

/** Works on a copy of a plan and hands on every edit; it never saves. */
export function PlanEditor({ onDone, ...editing }: PlanEditing & { onDone?: () => void }) {
  const { t } = useI18n();
  const { plan, rows, opened, full, changed, toggle, change, remove, add, restore } = usePlanRows(editing);
  const totals = totalsCopy(t, plan);
  return (
    <NightPanel>
      <View style={look.row}>
        <View style={look.fill}>
          <Subheading style={look.nightHeading}>🛠 {t("lpexAdjustTitle")}</Subheading>
          <Text numberOfLines={2} style={look.nightNote}>
            {t("lpexAdjustHint")}
          </Text>
        </View>
        {onDone && <DoneButton compact label={t("lpexDone")} onDone={onDone} style={styles.done} tone="gold" />}
      </View>
      {totals.parts.length > 0 && (
        <View {...spokenAs(totals.spoken)}>
          <Text style={styles.totals}>{totals.parts.join("   ")}</Text>
        </View>
      )}
      <View style={styles.rows}>
        {rows.map((row) => (
          <View key={row.id} style={[styles.row, opened === row.id && styles.opened]}>
            <EditorRowHead onPress={() => toggle(row.id)} opened={opened === row.id} row={row} warning={row.warning} />
            {opened === row.id && (
              <BlockControls
                block={row.block}
                onChange={(block) => change(row.id, block)}
                onDelete={() => remove(row.id)}
              />
            )}
          </View>
        ))}
      </View>
      {opened === "add" && (
        <>
          <Text style={look.nightTitle}>{t("lpexAddTitle")}</Text>
          <ChipRow>
            {LIFE_ADD_KINDS.map((kind) => (
              <PanelChip key={kind} label={iconLabel(t, LIFE_KIND[kind])} onPress={() => add(kind)} />
            ))}
          </ChipRow>
        </>
      )}
      <Button
        disabled={full}
        label={full ? t("lpexFull", { value0: LIFE_MAX_BLOCKS }) : t("lpexAdd")}
        onPress={() => toggle("add")}
        size="compact"
        variant="secondary"
        fill={LifeColor.inset}
      />
      {changed && <Button label={`↺ ${t("lpexRestore")}`} onPress={restore} size="compact" variant="text" />}
      <Text style={look.nightNote}>{t("lpexAmountNote")}</Text>
    </NightPanel>
  );
}

const styles = StyleSheet.create({
  done: { width: 84 },
  totals: { ...Type.captionStrong, color: LifeColor.gold },
  rows: { marginHorizontal: -8 },
  row: { paddingHorizontal: 8, borderRadius: 16 },
  opened: { backgroundColor: LifeColor.inset },
});
