import { StyleSheet, Text, View } from "react-native";

import { LongCard } from "@/components/share/longCard";
import { useI18n } from "@/i18n/language";
import { POSTER_BED_GAP, posterBedCell } from "@/lib/dorm/posterRules";
import { roomSeats } from "@/lib/dorm/rules";
import { sleeperFor } from "@/lib/dorm/sleeper";
import type { Dorm, DormMember } from "@/lib/dorm/types";
import { figures } from "@/lib/dorm/wording";
import { BuddyImage } from "@/ui/brand";
import { FitText } from "@/ui/fitText";
import { NightColor, RevozGold } from "@/ui/tones";

import { faint } from "./dormColors";
import { BED_AVATAR, BED_H, PixelBed, zStyle } from "./pixelBed";
import { Floor, SEAT_W, seatUnit } from "./roomGrid";
import { Pips } from "./seasonMarks";

export type PosterProps = { dorm: Dorm; showNames: boolean; width: number };

/** On a poster everybody is asleep. */
export function PosterRoom({ dorm, showNames, width }: PosterProps) {
  const i18n = useI18n();
  const { t } = i18n;
  const cell = posterBedCell(width);
  const unit = seatUnit(cell);
  const count = (
    <Text numberOfLines={1} style={styles.count}>
      {t("dmxMembersCount", figures(i18n, dorm.members.length, dorm.capacity))}
    </Text>
  );
  return (
    <LongCard icon={{ ios: "bed.double.fill", android: "king_bed" }} right={count} title={t("dmxMembersTitle")}>
      <View style={styles.grid}>
        {roomSeats(dorm.members, dorm.capacity).map((member, place) => (
          <View key={member?.id ?? place} style={[styles.cell, { width: cell }]}>
            <Bed member={member} unit={unit} />
            <Floor unit={unit} />
            {member ? (
              <Text numberOfLines={1} style={[styles.below, styles.label]}>
                {showNames ? member.name : t("dpxRoommate", figures(i18n, place + 1))}
              </Text>
            ) : (
              <FitText boxStyle={styles.below} style={[styles.label, styles.gold]} text={t("dpxFreeBedYours")} />
            )}
            {member?.owner && (
              <Text numberOfLines={1} style={styles.head}>
                {t("dmxOwner")}
              </Text>
            )}
            {member && (
              <Pips
                goal={dorm.season.goal}
                nights={member.nights}
                off={faint(0.14)}
                on={RevozGold.gold}
                pip={styles.pip}
              />
            )}
          </View>
        ))}
      </View>
    </LongCard>
  );
}

function Bed({ member, unit }: { member: DormMember | null; unit: number }) {
  const sleeper = member && sleeperFor(member);
  return (
    <View style={[{ width: SEAT_W * unit, height: BED_H * unit }, !sleeper && styles.free]}>
      <PixelBed
        avatar={sleeper && <BuddyImage id={sleeper.buddy} size={BED_AVATAR * unit} sticker />}
        sleeper={sleeper}
        unit={unit}
      />
      {sleeper && (
        <Text aria-hidden style={zStyle({ unit, left: 11 * unit, top: -5 * unit })}>
          z
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  count: { fontSize: 12, fontWeight: "800", color: NightColor.muted, fontVariant: ["tabular-nums"] },
  grid: { flexDirection: "row", flexWrap: "wrap", columnGap: POSTER_BED_GAP, rowGap: 16, paddingTop: 22 },
  cell: { alignItems: "center" },
  free: { opacity: 0.45 },
  below: { maxWidth: "100%", marginTop: 6 },
  label: { fontSize: 12, fontWeight: "800", color: NightColor.ink },
  gold: { color: RevozGold.gold },
  head: { marginTop: 2, fontSize: 10.5, fontWeight: "900", color: RevozGold.gold },
  pip: { width: 7, height: 4, marginTop: 5 },
});
