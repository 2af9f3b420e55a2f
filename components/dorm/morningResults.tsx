/*
 * Shows how the roommates slept on one morning, a row each with a name, a detail line and a score.
 * The morning's members are put in order by morningRows, while the dorm is used to find the avatar
 * for each row. The reader's own row is set apart by its colours.
 */
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { morningRows } from "@/lib/dorm/boardRules";
import { memberOf } from "@/lib/dorm/rules";
import type { Dorm, DormSleep } from "@/lib/dorm/types";
import { morningDetail, rowName } from "@/lib/dorm/wording";
import { dateOfDay, isDayKey } from "@/lib/time/dayKeys";
import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

import { DormAvatar, DormCard, DormHeading } from "./dormKit";
import { useRowStyles } from "./rowStyles";

/**
 * The literal types are needed for these to pass as date format options rather than plain strings.
 */
const DAY_FORMAT = { weekday: "long", month: "short", day: "numeric" } as const;

/**
 * The members here are the morning's entries and carry the scores; they aren't the dorm's member
 * records, so each row is matched to one by id.
 */
export function MorningResults({ dorm, day, members }: { dorm: Dorm } & DormSleep["morning"]) {
  const i18n = useI18n();
  const { t, formatDate, formatNumber } = i18n;
  const rows = useRowStyles();
  const { text, textMuted } = usePalette();
  const tone = useRevozTone();
  // Colours the border without setting a width, relying on the outline that every row already has.
  const own = { backgroundColor: tone.accentSoft, borderColor: tone.accentLine };
  // The day is checked before it is turned into a date, and an invalid one just leaves the line
  // under the title out. The empty note appears when no one has a score, and also for an empty
  // list, since every is true there; the rows are still drawn beneath it. A null score gives a
  // dash, while a score of 0 is shown as a number.
  return (
    <DormCard>
      <DormHeading
        meta={isDayKey(day) ? t("dmx2MorningDay", { value0: formatDate(dateOfDay(day), DAY_FORMAT) }) : undefined}
        title={t("dmx2MorningTitle")}
      />
      {members.every(({ score }) => score === null) && <Note>{t("dmx2MorningEmpty")}</Note>}
      <View style={rows.list}>
        {morningRows(members).map((row) => (
          <View key={row.id} style={[rows.line, styles.outline, row.you && own]}>
            <DormAvatar member={memberOf(dorm, row.id)} />
            <View style={rows.words}>
              <Text numberOfLines={1} style={rows.name}>
                {rowName(i18n, row)}
              </Text>
              <Text numberOfLines={1} style={rows.small}>
                {morningDetail(i18n, row)}
              </Text>
            </View>
            <View style={styles.score}>
              {row.score === null ? (
                <Text style={[Type.subheading, { color: textMuted }]}>–</Text>
              ) : (
                <>
                  <Text style={[Type.figure, { color: row.you ? tone.accentInk : text }]}>
                    {formatNumber(row.score)}
                  </Text>
                  <Text style={rows.small}>{t("dmx2ScoreShort")}</Text>
                </>
              )}
            </View>
          </View>
        ))}
      </View>
    </DormCard>
  );
}

/**
 * The transparent border keeps rows the same size, so the reader's own coloured border doesn't
 * shift the content. The minimum width keeps a dash from taking a narrower column than a short
 * score.
 */
const styles = StyleSheet.create({
  outline: { borderWidth: 1, borderColor: "transparent" },
  score: { alignItems: "flex-end", minWidth: 44 },
});
