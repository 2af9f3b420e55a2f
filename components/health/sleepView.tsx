import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { WellnessDays } from "@/lib/health/api";
import type { SleepEpisode } from "@/lib/health/episodes";
import { hoursAndMinutes, noonOf } from "@/lib/health/reportTexts";
import type { WellnessOverview } from "@/lib/health/useWellnessOverview";
import { Tag } from "@/ui/chip";
import { ListRow, RowGroup } from "@/ui/listRow";
import { Pressable } from "@/ui/pressable";
import { Heading, Note, Paragraph, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { HealthConnectionPrompt } from "./healthConnectionPrompt";
import { type RangeProps, RangeTabs, Section, Spread, WellnessCard } from "./wellnessKit";

export function SleepView({ overview, days, onChange }: RangeProps & { overview: WellnessOverview }) {
  const { t } = useI18n();
  const { connection, data, error, loading } = overview;
  return (
    <>
      <Section>
        <Heading>{t("healthSleepTab")}</Heading>
        <Paragraph muted>{t("healthRecordsIntroduction")}</Paragraph>
      </Section>
      <RangeTabs days={days} onChange={onChange} />
      {connection === null && !loading && !error && <HealthConnectionPrompt />}
      {data?.episodes.map((episode) => (
        <EpisodeCard key={episode.id} days={days} episode={episode} />
      ))}
      {data?.episodes.length === 0 && (
        <WellnessCard>
          <Subheading aria-level={3}>{t("healthNoSleepRecords")}</Subheading>
          <Paragraph muted>{t("healthEmpty")}</Paragraph>
        </WellnessCard>
      )}
      <Note>{t("healthScoreNotice")}</Note>
      <RowGroup>
        <ListRow hint={t("healthBoardEntryHint")} label={t("healthBoard")} onPress={() => open("/wellness-board")} />
      </RowGroup>
    </>
  );
}

function EpisodeCard({ episode, days }: { episode: SleepEpisode; days: WellnessDays }) {
  const { t, formatDate } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { id, recordDate, sleepMs, start, end, sourceNames } = episode;
  const times = [start, end].map((instant) => formatDate(new Date(instant), { timeStyle: "short" })).join(" – ");
  return (
    <Pressable
      accessibilityLabel={t("healthOpenReport", { value0: recordDate })}
      accessibilityRole="button"
      onPress={() => open({ pathname: "/wellness-report", params: { id, days: String(days) } })}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <WellnessCard>
        <Spread>
          <Paragraph style={Type.bodyStrong}>{formatDate(noonOf(recordDate), { dateStyle: "medium" })}</Paragraph>
          <Tag label={t("healthPrivate")} />
        </Spread>
        <Paragraph style={sleepMs === null ? Type.subheading : Type.title}>
          {sleepMs === null ? t("healthDurationUnavailable") : hoursAndMinutes(sleepMs, t)}
        </Paragraph>
        <Note>{`${times}\n${sourceNames.join(" · ")}`}</Note>
        <Paragraph style={styles.link}>{t("healthViewReport")} ›</Paragraph>
      </WellnessCard>
    </Pressable>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    pressed: { opacity: 0.75 },
    link: { ...Type.captionStrong, color: palette.brand },
  });
