import { StyleSheet, Text, View } from "react-native";

import { faint } from "@/components/dorm/dormColors";
import { useI18n } from "@/i18n/language";
import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { battleCopy, battleLength, canJoin, countdownOf, isCancelled } from "@/lib/battle/rules";
import type { Battle } from "@/lib/battle/types";
import type { BattleView } from "@/lib/battle/useBattle";
import { cancelledText } from "@/lib/battle/wording";
import { useBattleSignupLabel } from "@/lib/features/launchTexts";
import { GlassButton } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { Note, Paragraph } from "@/ui/text";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { BattleCard, BattleHero, battleStyles, Pill } from "./battleKit";
import { BattleProblem } from "./battleProblem";

type StandingProps = { battle: Battle; view: BattleView };

export function BattleShowcase({ battle, view, onOpen }: StandingProps & { onOpen: () => void }) {
  const i18n = useI18n();
  const { t, locale, formatNumber } = i18n;
  const signup = useBattleSignupLabel("cta");
  const { entry, standing } = view;
  const joinable = standing === "known" && canJoin(battle, entry);
  const label = joinable
    ? (signup ?? t("chbxJoinCta", { value0: formatNumber(battle.entryCost) }))
    : `${t(entry?.joined ? "chbxViewRank" : "battleView")} →`;

  return (
    <BattleCard>
      <View style={battleStyles.row}>
        <Pill label={`🏆 ${t("chlxMainEvent")}`} look="solid" />
        <Pill label={t("chbxLinkedChip")} look="outlined" style={battleStyles.shrinks} />
      </View>
      <BattleHero artSize={128} title={battleCopy(battle, locale).title}>
        <Note numberOfLines={2}>{t("chbxBattleWhat", { value0: battleLength(battle) })}</Note>
      </BattleHero>
      {isCancelled(battle) ? (
        <Paragraph live>{cancelledText(i18n, battle)}</Paragraph>
      ) : (
        <>
          <Stats battle={battle} />
          <Progress battle={battle} view={view} />
        </>
      )}
      <GlassButton label={label} onPress={onOpen} />
    </BattleCard>
  );
}

function Stats({ battle }: { battle: Battle }) {
  const { t, formatNumber } = useI18n();
  const { days, hours } = countdownOf(battle, useMinuteClock().getTime());
  const time = battle.phase === "ended" ? t("battleEnded") : t("chbxStatLeft", { value0: days, value1: hours });
  const prize = t("chbxStatTop", { value0: formatNumber(battle.rewardSpots) });
  return (
    <View style={styles.stats}>
      <Stat emoji="⏳" label={t(battle.phase === "upcoming" ? "battleStatStarts" : "battleStatLeft")} value={time} />
      <View style={styles.rule} />
      <Stat emoji="👥" label={t("battleStatPlayers")} value={formatNumber(battle.entrants)} />
      <View style={styles.rule} />
      <Stat emoji="🎁" gold label={t("chbxStatBox")} value={prize} />
    </View>
  );
}

function Stat({ emoji, value, label, gold = false }: { emoji: string; value: string; label: string; gold?: boolean }) {
  return (
    <View style={styles.stat}>
      <FitText style={[styles.value, gold && styles.gold]} text={`${emoji} ${value}`} />
      <Text numberOfLines={1} style={[styles.small, styles.centred]}>
        {label}
      </Text>
    </View>
  );
}

function Progress({ battle, view }: StandingProps) {
  const { t, formatNumber } = useI18n();
  const { entry, standing } = view;
  const length = battleLength(battle);
  const over = battle.phase === "ended";
  const own = entry?.joined ? entry : null;
  const done = Math.min(length, own?.nights ?? 0);
  const unranked = over ? "—" : t("chlxBattleRankPending");
  const rank = own?.rank ? t("chbxRank", { value0: formatNumber(own.rank) }) : unranked;
  if (standing === "failed") return <BattleProblem style={styles.brief} view={view} />;
  const outside = t(standing === "loading" ? "battleLoading" : "chbxNotJoined");
  return (
    <View style={[battleStyles.panel, styles.progress]}>
      <View style={styles.head}>
        <Text style={styles.title}>{t("chbxMyProgress")}</Text>
        <Text style={styles.small}>{t("chbxNights", { value0: done, value1: length })}</Text>
        <Text style={[styles.rank, own && styles.gold]}>{own ? rank : outside}</Text>
      </View>
      <View style={styles.track}>
        {Array.from({ length }, (_, night) => (
          <View key={night} style={[styles.night, night < done && styles.lit]} />
        ))}
      </View>
      {!over && <FitText style={styles.small} text={t("chbxBarRule", { value0: formatNumber(battle.rewardSpots) })} />}
    </View>
  );
}

const styles = StyleSheet.create({
  stats: { flexDirection: "row", alignItems: "center" },
  rule: { width: 1, height: 26, backgroundColor: faint(0.14) },
  stat: { flex: 1, paddingHorizontal: 4 },
  value: { ...Type.subheading, ...Type.figure, color: NightColor.ink, textAlign: "center" },
  centred: { textAlign: "center" },
  gold: { color: RevozGold.gold },
  small: { ...Type.micro, color: NightColor.muted },
  progress: { gap: 8 },
  brief: { paddingVertical: 0 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: 8, rowGap: 2 },
  title: { ...Type.captionStrong, color: NightColor.ink },
  rank: { ...Type.captionStrong, flexGrow: 1, color: NightColor.muted, textAlign: "right" },
  track: { flexDirection: "row", gap: 3 },
  night: { flex: 1, height: 10, borderRadius: 3, backgroundColor: faint(0.12) },
  lit: { backgroundColor: RevozGold.gold },
});
