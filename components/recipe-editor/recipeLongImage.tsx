import { StyleSheet, Text, View } from "react-native";

import { InfoLine, LongCard, SummaryRow } from "@/components/share/longCard";
import { LongFooter } from "@/components/share/longFooter";
import { HeroChip, HeroNumber, LongHero } from "@/components/share/longHero";
import { LongPage } from "@/components/share/longPage";
import { FREE_TONE } from "@/components/share/longTone";
import { StatGrid } from "@/components/share/statGrid";
import { useI18n } from "@/i18n/language";
import { iconLabel, lifePlanCopy } from "@/lib/life/lifeCopy";
import { routineMinutes } from "@/lib/plan/bedtimePlan";
import { breathSeconds } from "@/lib/recipes/breathing";
import type { RecipeDraft } from "@/lib/recipes/draft";
import type { RecipeMaker, RecipeMakerStats } from "@/lib/recipes/makerStats";
import { hashTag } from "@/lib/recipes/recipeLines";
import { recipeNoteText, recipeTitleText } from "@/lib/recipes/wording";
import { describeMix } from "@/lib/sound/mix";
import type { StatItem } from "@/lib/share/figureTexts";
import { buddyPose } from "@/ui/brand";

import { Breakdown, Timeline } from "./longRoutine";

const MOON = { ios: "moon.stars.fill", android: "bedtime" } as const;
const CLOCK = { ios: "clock", android: "schedule" } as const;
const PERSON = { ios: "person.fill", android: "person" } as const;
const BED = { ios: "bed.double.fill", android: "king_bed" } as const;
const WIND = { ios: "wind", android: "air" } as const;
const SPEAKER = { ios: "speaker.wave.2.fill", android: "volume_up" } as const;
const TARGET = { ios: "target", android: "track_changes" } as const;

type RecipeLongImageProps = RecipeMaker & { recipe: RecipeDraft; bedtime: number; width: number };

export function RecipeLongImage({ recipe, bedtime, stats, maker, buddyId, width }: RecipeLongImageProps) {
  const { t, clockAtMinutes, formatNumber } = useI18n();
  const { items, tags } = recipe;
  const title = recipeTitleText(recipe, t);
  const note = recipeNoteText(recipe, t);
  const minutes = routineMinutes(items);
  const steps = items.filter(({ id }) => id !== "ready").length;
  const window = `${clockAtMinutes(bedtime - minutes)}–${clockAtMinutes(bedtime)}`;
  const chips = (
    <>
      <HeroChip icon={MOON} text={t("rcpxReceiptHeader")} />
      <HeroChip icon={CLOCK} text={window} />
    </>
  );
  return (
    <LongPage tone={FREE_TONE} width={width}>
      <LongHero art={buddyPose("sleeping", buddyId).source} artHeight={150} chips={chips}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      </LongHero>
      <HeroNumber
        caption={t("shxRecipeSteps", { value0: steps, count: steps })}
        value={formatNumber(minutes)}
        watermark={t("shxMinWatermark")}
      />
      <LongCard title={title}>
        {maker ? <InfoLine icon={PERSON} text={t("shxMaker", { value0: maker })} /> : null}
        <InfoLine icon={BED} text={`${t("rcpxTotalLabel")} ${minutes} ${t("rcpxMinUnit")} · ${window}`} />
        {tags.length > 0 && (
          <View style={styles.tags}>
            {tags.map((tag) => (
              <Text key={tag} style={styles.tag}>
                {hashTag(t, tag)}
              </Text>
            ))}
          </View>
        )}
        <MakerFigures stats={stats} />
      </LongCard>
      <Timeline bedtime={bedtime} items={items} />
      <Breakdown items={items} />
      <Extras recipe={recipe} />
      {note ? (
        <LongCard>
          <Text style={styles.note}>“{note}”</Text>
        </LongCard>
      ) : null}
      <LongFooter />
    </LongPage>
  );
}

function MakerFigures({ stats: { recipes, adopters, sleepHours } }: { stats: RecipeMakerStats }) {
  const { t, formatCountK } = useI18n();
  const slept = t("rcpxStatHours", { value0: formatCountK(sleepHours) });
  const cells: StatItem[] = [
    recipes !== null && { key: "recipes", value: formatCountK(recipes), label: t("rcpxStatRecipes") },
    adopters !== null && { key: "adopted", value: formatCountK(adopters), label: t("rcpxStatAdopted") },
    sleepHours > 0 && { key: "slept", value: slept, label: t("rcpxStatSlept") },
  ].filter((cell) => cell !== false);
  return cells.length > 0 ? <StatGrid items={cells} /> : null;
}

function Extras({ recipe: { breathing, sound, life } }: { recipe: RecipeDraft }) {
  const { t } = useI18n();
  if (!breathing && !sound && !life) return null;
  return (
    <LongCard icon={WIND} title={t("shxExtrasTitle")}>
      {breathing && (
        <SummaryRow
          icon={WIND}
          label={t("rcpxBreathLabel")}
          value={`${breathSeconds(breathing)} · ${breathing.minutes} ${t("rcpxMinUnit")}`}
        />
      )}
      {sound && <SummaryRow icon={SPEAKER} label={t("rcpxSoundLabel")} value={describeMix(sound, t)} />}
      {life && (
        <SummaryRow
          icon={TARGET}
          label={t("shxRecipeLife")}
          value={`${iconLabel(t, lifePlanCopy(life))} · ${t("shxRecipeBlocks", { value0: life.blocks.length, count: life.blocks.length })}`}
        />
      )}
    </LongCard>
  );
}

const styles = StyleSheet.create({
  title: {
    marginTop: 8,
    paddingHorizontal: 20,
    fontSize: 24,
    fontWeight: "900",
    color: FREE_TONE.ink,
    textAlign: "center",
  },
  tags: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  tag: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    overflow: "hidden",
    borderRadius: 12,
    fontSize: 12,
    fontWeight: "800",
    color: FREE_TONE.accent,
    backgroundColor: FREE_TONE.accentSoft,
  },
  note: { fontSize: 14, fontStyle: "italic", fontWeight: "600", lineHeight: 21, color: FREE_TONE.muted },
});
