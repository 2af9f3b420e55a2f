import { StyleSheet, Text, View } from "react-native";
import { useAnimatedStyle } from "react-native-reanimated";

import { IpArt } from "@/components/companion/ipArt";
import { faint } from "@/components/dorm/dormColors";
import { BED_AVATAR, PixelBed, PixelTag, zDelay, Zzz } from "@/components/dorm/pixelBed";
import { Floor } from "@/components/dorm/roomGrid";
import { useI18n } from "@/i18n/language";
import { openSleeper } from "@/lib/social/openSleeper";
import type { BattleLeader } from "@/lib/battle/types";
import { sleeperFor } from "@/lib/dorm/sleeper";
import { BuddyImage } from "@/ui/brand";
import { PressScale } from "@/ui/pressScale";
import { spokenAs } from "@/ui/spoken";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";
import { useCycle } from "@/ui/useCycle";

const BREATH_MS = 1700;
const BREATH_STAGGER_MS = 230;
const GOLD_PLACES = 3;

type Place = { unit: number; index: number };
type LeaderBedProps = Place & { leader: BattleLeader | null; mine: boolean; canOpen: boolean; cell: number };

export function LeaderBed({ leader, mine, canOpen, cell, unit, index }: LeaderBedProps) {
  const { t, formatNumber } = useI18n();
  const rank = leader?.rank ?? index + 1;
  const gold = leader !== null && rank <= GOLD_PLACES;
  const style = [styles.cell, { width: cell }];
  const bed = (
    <>
      <View style={{ marginTop: 5 * unit }}>
        {leader ? <Sleeping index={index} leader={leader} unit={unit} /> : <PixelBed sleeper={null} unit={unit} />}
        {mine && (
          <View style={[styles.tag, { left: 11 * unit }]}>
            <PixelTag text={t("chbxDormYou")} unit={Math.max(2, unit - 1)} />
          </View>
        )}
        <View style={[styles.badge, { top: Math.min(-16, -5 * unit) }, gold && styles.goldBadge]}>
          <Text allowFontScaling={false} style={[styles.rank, gold && styles.onGold]}>
            {rank}
          </Text>
        </View>
      </View>
      <Floor unit={unit} />
    </>
  );
  if (!leader) {
    return (
      <View {...spokenAs(t("bdxBedFree", { value0: formatNumber(rank) }))} style={[style, styles.free]}>
        {bed}
      </View>
    );
  }

  const total = formatNumber(leader.total);
  const sleeper = `${leader.name}, ${t("bdxPoints", { value0: total })}`;
  const label =
    t("bdxBedLabel", { value0: formatNumber(rank), value1: sleeper }) + (mine ? `, ${t("chbxDormYou")}` : "");
  const content = (
    <>
      {bed}
      <Text numberOfLines={1} style={[styles.name, mine && styles.mine]}>
        {leader.name}
      </Text>
      <Text numberOfLines={1} style={styles.total}>
        {total}
      </Text>
    </>
  );
  return canOpen ? (
    <PressScale
      accessibilityHint={t("bcxBedOpen")}
      accessibilityLabel={label}
      accessibilityRole="button"
      onPress={() => openSleeper(leader.id)}
      style={style}
    >
      {content}
    </PressScale>
  ) : (
    <View {...spokenAs(label)} style={style}>
      {content}
    </View>
  );
}

function Sleeping({ leader, unit, index }: Place & { leader: BattleLeader }) {
  const sleeper = sleeperFor(leader);
  const size = BED_AVATAR * unit;
  const breath = useCycle(BREATH_MS, { delay: index * BREATH_STAGGER_MS });
  const breathing = useAnimatedStyle(() => ({
    transform: [{ translateY: -1.5 * breath.get() }, { rotate: "-12deg" }, { scale: 1 + 0.05 * breath.get() }],
  }));
  const { companion } = leader;
  const avatar = companion ? <IpArt id={companion} size={size} /> : <BuddyImage id={sleeper.buddy} size={size} />;
  return (
    <>
      <PixelBed avatar={avatar} avatarStyle={breathing} sleeper={sleeper} unit={unit} />
      {index % 3 === 0 && <Zzz delay={zDelay(index)} unit={unit} />}
    </>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: "center" },
  free: { opacity: 0.4 },
  // Wider than the tag, which would otherwise be squeezed into what is left of the bed.
  tag: { position: "absolute", top: 0, width: 80, alignItems: "flex-start", pointerEvents: "none" },
  badge: {
    position: "absolute",
    right: 0,
    alignItems: "center",
    justifyContent: "center",
    minWidth: 16,
    height: 16,
    paddingHorizontal: 3,
    borderRadius: 8,
    backgroundColor: faint(0.16),
  },
  goldBadge: { backgroundColor: RevozGold.gold },
  rank: { ...Type.tiny, ...Type.figure, color: NightColor.ink },
  onGold: { color: NightColor.onAccent },
  name: { ...Type.tiny, maxWidth: "100%", marginTop: 4, color: NightColor.muted },
  mine: { color: RevozGold.gold },
  total: { ...Type.micro, ...Type.figure, color: NightColor.ink },
});
