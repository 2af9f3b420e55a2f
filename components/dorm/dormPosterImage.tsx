/*
 * Draws a dorm's poster as one long page: head, room, result, season, invitation and footer, from
 * top to bottom. The dorm's state decides which parts appear and which line stands above its name.
 * Colours come from a fixed night tone handed to the page, so the poster doesn't follow the theme
 * of the app around it.
 */
import { StyleSheet, Text, View } from "react-native";

import { LongFooter } from "@/components/share/longFooter";
import { LongPage } from "@/components/share/longPage";
import { LongColor, type LongTone, REVOZ_TONE } from "@/components/share/longTone";
import { useI18n } from "@/i18n/language";
import { dormPosterState, freeBeds } from "@/lib/dorm/posterRules";
import { seasonMissed } from "@/lib/dorm/rules";
import type { Dorm } from "@/lib/dorm/types";
import { dormNameIcon, dormNameKey } from "@/lib/dorm/vocabulary";
import { figures } from "@/lib/dorm/wording";
import { Logo } from "@/ui/brand";
import { NightColor, RevozGold } from "@/ui/tones";

import { DormColor, faint } from "./dormColors";
import { PosterInvite, PosterSeason, ResultBanner } from "./posterCards";
import { type PosterProps, PosterRoom } from "./posterRoom";

/**
 * The spread has to come first: the keys below replace those of the base tone, and what isn't
 * named here, such as the logo colour that PosterHead reads, is kept from it.
 */
const DORM_TONE: LongTone = {
  ...REVOZ_TONE,
  page: NightColor.page,
  card: NightColor.card,
  cardLine: "rgba(246,210,122,0.22)",
  ink: NightColor.ink,
  muted: NightColor.muted,
  accent: RevozGold.gold,
  accentSoft: "rgba(246,210,122,0.14)",
  track: faint(0.1),
  stripe: faint(0.04),
  hero: [NightColor.page, NightColor.page, NightColor.page],
  good: DormColor.good,
};

/**
 * Indexed by the result of dormPosterState, so a new state there needs an entry here.
 */
const KICKERS = { invite: "dpxKickerInvite", season: "dpxKickerSeason", result: "dpxKickerResult" } as const;

/** Beside the logo: over a letter, a star reads as its accent. */
const STARS = [
  ["30%", 10, 2],
  ["46%", 30, 3],
  ["60%", 14, 2],
  ["72%", 38, 2],
  ["83%", 12, 3],
  ["93%", 34, 3],
] as const;

/**
 * Whether there is a free bed is worked out once and used twice, so the invitation and the
 * footer's note appear or vanish together. With 4 beds and 4 members neither is shown. The result
 * banner depends on the season alone and can stand beside an invitation.
 */
export function DormPosterImage(poster: PosterProps) {
  const { t } = useI18n();
  const { dorm, width } = poster;
  const hasRoom = freeBeds(dorm) > 0;
  return (
    <LongPage tone={DORM_TONE} width={width}>
      <PosterHead dorm={dorm} />
      <PosterRoom {...poster} />
      {dorm.season.complete && <ResultBanner reward={dorm.season.reward} />}
      <PosterSeason dorm={dorm} />
      {hasRoom && <PosterInvite dorm={dorm} />}
      <LongFooter note={hasRoom ? t("dpxFooterNote") : undefined} />
    </LongPage>
  );
}

/**
 * Each star is a left offset, a top offset and a side, so the first is a 2 by 2 square, 30% across
 * and 10 down. The left offset is also the React key and must stay unique. Stars come first so
 * that the logo and the text are painted over them.
 */
function PosterHead({ dorm }: { dorm: Dorm }) {
  const i18n = useI18n();
  const { t } = i18n;
  // A missed season is checked before the poster state, because KICKERS has no line for it. The
  // season number is passed along in either case.
  const kicker = seasonMissed(dorm.season) ? "dmxSeasonLabel" : KICKERS[dormPosterState(dorm)];
  return (
    <View style={styles.head}>
      {STARS.map(([left, top, side]) => (
        <View key={left} style={[styles.star, { left, top, width: side, height: side }]} />
      ))}
      <View style={styles.logo}>
        <Logo color={DORM_TONE.logo} height={22} />
      </View>
      <Text numberOfLines={1} style={styles.kicker}>
        {t(kicker, figures(i18n, dorm.season.number))}
      </Text>
      <Text adjustsFontSizeToFit numberOfLines={2} style={styles.title}>
        {dormNameIcon(dorm.nameId)} {t(dormNameKey(dorm.nameId))}
      </Text>
    </View>
  );
}

/**
 * Built once when the module loads, which works because none of these colours depends on the
 * palette.
 */
const styles = StyleSheet.create({
  head: { gap: 6, paddingHorizontal: 16, paddingTop: 16, paddingBottom: 4 },
  star: { position: "absolute", opacity: 0.7, backgroundColor: LongColor.starlight, pointerEvents: "none" },
  logo: { flexDirection: "row", marginBottom: 10 },
  kicker: { fontSize: 12, fontWeight: "900", letterSpacing: 0.6, color: RevozGold.gold },
  title: { fontSize: 30, lineHeight: 36, fontWeight: "900", color: NightColor.ink },
});
