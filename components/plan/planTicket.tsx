import { StyleSheet, Text, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { routineMinutes, type BedtimePlan } from "@/lib/plan/bedtimePlan";
import { RecipeSteps } from "@/components/recipes/recipeSteps";
import { ThemeGlass } from "@/ui/glass";
import { Subheading, Paragraph, Note } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type PlanTicketProps = { title: string; note: string; plan: BedtimePlan; bedtime: number; loaded: boolean };

/** Tonight's routine on one card. */
export function PlanTicket({ title, note, plan, bedtime, loaded }: PlanTicketProps) {
  const { t, clockAtMinutes } = useI18n();
  const styles = useThemeStyles(createStyles);
  const minutes = routineMinutes(plan.items);
  return (
    <ThemeGlass padding={20} style={styles.ticket}>
      <Subheading>{title}</Subheading>
      {note ? <Paragraph muted>{note}</Paragraph> : null}
      <View style={styles.total}>
        <Note>{t("rcpxTotalLabel")}</Note>
        <Paragraph>
          <Text style={styles.minutes}>{minutes}</Text> {t("rcpxMinUnit")}
        </Paragraph>
        <Note style={styles.range}>{`${clockAtMinutes(bedtime - minutes)} – ${clockAtMinutes(bedtime)}`}</Note>
      </View>
      <View style={styles.rule}>
        <View style={styles.dashes} />
      </View>
      {loaded && <RecipeSteps bedtime={bedtime} breathing={plan.breathing ?? null} items={plan.items} />}
    </ThemeGlass>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    ticket: { gap: 10 },
    total: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", gap: Spacing.two },
    minutes: { ...Type.title, fontVariant: ["tabular-nums"] },
    range: { marginLeft: "auto", fontVariant: ["tabular-nums"] },
    // iOS dashes a border only when it goes all round, so three of its sides are cut off.
    rule: { height: 1, marginBottom: Spacing.one, overflow: "hidden" },
    dashes: { height: 4, borderWidth: 1, borderStyle: "dashed", borderColor: palette.lavenderDeep },
  });
