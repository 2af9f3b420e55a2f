import { StyleSheet, Text, View } from "react-native";

import { PIXEL_FONT } from "@/components/dorm/pixelBed";
import { InfoLine, LongCard, Milestone } from "@/components/share/longCard";
import { LongFooter } from "@/components/share/longFooter";
import { HeroChip, HeroNumber, LongHero } from "@/components/share/longHero";
import { LongPage } from "@/components/share/longPage";
import { REVOZ_TONE } from "@/components/share/longTone";
import { StatGrid } from "@/components/share/statGrid";
import { useI18n } from "@/i18n/language";
import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { battleFacts, cardWords, rankLabelOf, rankOf, recordStats } from "@/lib/battle/battleCard";
import { battleCopy } from "@/lib/battle/rules";
import type { Battle, BattleEntry } from "@/lib/battle/types";
import { datesText, statusText } from "@/lib/battle/wording";
import { FitText } from "@/ui/fitText";

import { BATTLE_ART } from "./battleArt";

const ICONS = {
  hourglass: { ios: "hourglass", android: "hourglass_top" },
  trophy: { ios: "trophy.fill", android: "emoji_events" },
  person: { ios: "person.fill", android: "person" },
  moon: { ios: "moon.zzz.fill", android: "bedtime" },
  flag: { ios: "flag.fill", android: "flag" },
} as const;

type BattleLongImageProps = {
  battle: Battle;
  entry: BattleEntry | null;
  name: string | null;
  inviteCode: string | null;
  width: number;
};

export function BattleLongImage({ battle, entry, name, inviteCode, width }: BattleLongImageProps) {
  const i18n = useI18n();
  const { t, formatNumber } = i18n;
  const now = useMinuteClock().getTime();
  const { title, description } = battleCopy(battle, i18n.locale);
  const own = entry?.joined ? entry : null;
  const words = cardWords(battle, entry);
  const rank = rankOf(entry);
  const chips = (
    <>
      <HeroChip icon={ICONS.hourglass} text={statusText(i18n, battle, now)} />
      <HeroChip icon="calendar" text={datesText(i18n, battle)} />
    </>
  );

  return (
    <LongPage tone={REVOZ_TONE} width={width}>
      <LongHero art={BATTLE_ART} chips={chips}>
        <HeroTitle kicker={t(words.kicker)} title={title} />
      </LongHero>
      {rank === null ? (
        <HeroNumber caption={t("scxBattlePlayersCaption")} value={formatNumber(battle.entrants)} watermark="VS" />
      ) : (
        <HeroNumber
          caption={t(rankLabelOf(battle))}
          value={`#${formatNumber(rank)}`}
          watermark={t("scxRankWatermark")}
        />
      )}
      <LongCard icon={ICONS.trophy} title={t(words.title)}>
        {name !== null && <InfoLine icon={ICONS.person} text={`@${name.replace(/^@+/, "")}`} />}
        {words.line && <InfoLine icon={ICONS.moon} text={t(words.line)} />}
        {own && <StatGrid items={recordStats(i18n, battle, own)} />}
        {entry?.won && <Milestone badge={t("scxBattleWonBadge")} text={t("scxBattleWon")} />}
      </LongCard>
      <LongCard icon={ICONS.flag} title={t("scxBattleFactsTitle")}>
        <StatGrid items={battleFacts(i18n, battle)} />
        {description !== "" && (
          <Text numberOfLines={4} style={styles.description}>
            {description}
          </Text>
        )}
      </LongCard>
      <InviteCode code={inviteCode} />
      <LongFooter note={t("scxBattleFooterNote")} />
    </LongPage>
  );
}

function HeroTitle({ kicker, title }: { kicker: string; title: string }) {
  return (
    <View style={styles.titles}>
      <Text numberOfLines={1} style={styles.kicker}>
        {kicker}
      </Text>
      <Text adjustsFontSizeToFit numberOfLines={2} style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

function InviteCode({ code }: { code: string | null }) {
  const { t } = useI18n();
  return (
    <LongCard>
      {code ? (
        <View style={styles.invite}>
          <Text style={[styles.description, styles.centred]}>{t("scxInviteCodeLabel")}</Text>
          <FitText style={styles.code} text={code} />
          <Text style={[styles.description, styles.centred]}>{t("scxBattleHowToJoin")}</Text>
        </View>
      ) : (
        <Text style={[styles.description, styles.centred, styles.ink]}>{t("scxBattleJoinLine")}</Text>
      )}
    </LongCard>
  );
}

const { accent, ink, muted } = REVOZ_TONE;

const styles = StyleSheet.create({
  titles: { gap: 2, marginTop: 10 },
  kicker: { fontSize: 12, fontWeight: "900", letterSpacing: 0.6, color: accent },
  title: { fontSize: 26, lineHeight: 32, fontWeight: "900", color: ink },
  description: { fontSize: 13, lineHeight: 19, fontWeight: "600", color: muted },
  invite: { gap: 4 },
  code: {
    fontFamily: PIXEL_FONT,
    fontSize: 40,
    fontWeight: "900",
    letterSpacing: 3,
    color: accent,
    textAlign: "center",
  },
  centred: { textAlign: "center" },
  ink: { color: ink },
});
