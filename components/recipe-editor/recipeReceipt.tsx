import { useState } from "react";
import { StyleSheet, Text, View, type ViewProps } from "react-native";

import { useI18n } from "@/i18n/language";
import { PLAN_STEP_NAMES } from "@/lib/habits/habitLabels";
import { routineMinutes, stepMinutes } from "@/lib/plan/bedtimePlan";
import { breathSeconds } from "@/lib/recipes/breathing";
import type { RecipeDraft } from "@/lib/recipes/draft";
import type { RecipeMakerStats } from "@/lib/recipes/makerStats";
import { hashtags } from "@/lib/recipes/pageLines";
import { receiptSerial } from "@/lib/recipes/receipt";
import { recipeNoteText, recipeTitleText } from "@/lib/recipes/wording";
import { describeMix } from "@/lib/sound/mix";
import { Logo } from "@/ui/brand";

import { MONO, RECEIPT_MARGIN, ReceiptColor } from "./receiptLook";
import { BarCode, Dashes, PunchHoles, ReceiptLine, Stamp } from "./receiptMarks";
import { ReceiptPaper } from "./receiptPaper";
import { ReceiptStats } from "./receiptStats";

type RoutineProps = { recipe: RecipeDraft; bedtime: number };

type RecipeReceiptProps = RoutineProps & {
  stats: RecipeMakerStats;
  /** The colour of what the receipt lies on, which shows through its holes. */
  edge: string;
  onLayout?: ViewProps["onLayout"];
};

export function RecipeReceipt({ recipe, bedtime, stats, edge, onLayout }: RecipeReceiptProps) {
  const { t, formatDate } = useI18n();
  const [printed] = useState(() => new Date());
  const serial = receiptSerial(printed);
  const title = recipeTitleText(recipe, t);
  const note = recipeNoteText(recipe, t);
  return (
    <View collapsable={false} onLayout={onLayout} style={[styles.surround, { backgroundColor: edge }]}>
      <ReceiptPaper edge={edge}>
        <View style={styles.header}>
          <Logo color={ReceiptColor.ink} height={18} />
          <Text style={styles.kicker}>{t("rcpxReceiptHeader")}</Text>
          <View style={styles.issued}>
            <Text style={styles.serial}>#{serial}</Text>
            <Text style={styles.serial}>
              {formatDate(printed, { year: "numeric", month: "2-digit", day: "2-digit" })}
            </Text>
          </View>
        </View>
        <Dashes />
        <View style={styles.titles}>
          <Text style={styles.title}>{title}</Text>
          {recipe.tags.length > 0 && <Text style={styles.tags}>{hashtags(t, recipe)}</Text>}
          <Stamp text={t("rcpxReceiptStamp")} />
        </View>
        <Dashes />
        <Steps bedtime={bedtime} recipe={recipe} />
        <Extras recipe={recipe} />
        {note ? <Text style={styles.note}>“{note}”</Text> : null}
        <PunchHoles edge={edge} />
        <ReceiptStats stats={stats} />
        <BarCode text={`${title}:${serial}`} />
        <Text style={styles.footer}>★ {t("rcpxReceiptFooter")} ★</Text>
      </ReceiptPaper>
    </View>
  );
}

function Steps({ recipe: { items }, bedtime }: RoutineProps) {
  const { t, clockAtMinutes } = useI18n();
  const lengths = stepMinutes(items);
  const total = routineMinutes(items);
  return (
    <>
      <View style={styles.steps}>
        {items.map(({ id, offset }, index) => (
          <ReceiptLine
            key={id}
            label={t(PLAN_STEP_NAMES[id])}
            time={clockAtMinutes(bedtime + offset)}
            value={id === "ready" ? "✓" : t("rcpxStepMin", { value0: lengths[index] ?? 0 })}
          />
        ))}
      </View>
      <Dashes rows={2} />
      <ReceiptLine label={t("rcpxTotalLabel")} strong value={`${total} ${t("rcpxMinUnit")}`} />
      <Text style={styles.window}>
        {clockAtMinutes(bedtime - total)} – {clockAtMinutes(bedtime)}
      </Text>
    </>
  );
}

function Extras({ recipe: { breathing, sound } }: Pick<RoutineProps, "recipe">) {
  const { t } = useI18n();
  if (!breathing && !sound) return null;
  return (
    <>
      <Dashes />
      {breathing && (
        <ReceiptLine label={t("rcpxBreathLabel")} value={`${breathSeconds(breathing)} · ${breathing.minutes}′`} />
      )}
      {sound && (
        <Text numberOfLines={2} style={styles.sound}>
          {t("rcpxSoundLabel")} · {describeMix(sound, t)}
        </Text>
      )}
    </>
  );
}

const { ink, grey } = ReceiptColor;
const CAPITALS = { textAlign: "center", textTransform: "uppercase" } as const;

const styles = StyleSheet.create({
  surround: { paddingTop: 4, paddingBottom: 20, paddingHorizontal: RECEIPT_MARGIN },
  header: { alignItems: "center", gap: 5 },
  kicker: { ...CAPITALS, fontSize: 10, fontWeight: "800", letterSpacing: 3, color: ink },
  issued: { flexDirection: "row", justifyContent: "space-between", alignSelf: "stretch" },
  serial: { ...MONO, fontSize: 9.5, letterSpacing: 0.3, color: grey },
  titles: { gap: 5, paddingVertical: 4 },
  title: { fontSize: 20, fontWeight: "800", lineHeight: 25, letterSpacing: -0.3, color: ink, textAlign: "center" },
  tags: { ...MONO, color: grey, textAlign: "center" },
  steps: { gap: 7 },
  window: { ...MONO, marginTop: -4, fontSize: 9.5, color: grey, textAlign: "right" },
  sound: { ...MONO, lineHeight: 15 },
  note: { marginTop: 2, fontSize: 12, fontStyle: "italic", lineHeight: 18, color: grey, textAlign: "center" },
  footer: { ...CAPITALS, marginBottom: 16, fontSize: 9, fontWeight: "700", letterSpacing: 2.4, color: grey },
});
