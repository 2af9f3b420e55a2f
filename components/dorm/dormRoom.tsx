/*
 * Draws a dorm as a night-coloured room with a title and a grid of beds, either for a real dorm or
 * as a sample for someone without one. Both variants prepare a title, a spoken label and a list of
 * seats, then hand them to the same shell. Children and the kicker pass straight through to that
 * shell.
 */
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { isInBed, roomSeats } from "@/lib/dorm/rules";
import { sleeperFor } from "@/lib/dorm/sleeper";
import type { Dorm } from "@/lib/dorm/types";
import { BED_EMOJI, dormNameIcon, dormNameKey } from "@/lib/dorm/vocabulary";
import { Tag } from "@/ui/chip";
import { NightGlass } from "@/ui/glass";
import { SurfaceAppearance } from "@/ui/theme";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { DormColor, faint } from "./dormColors";
import { type Occupant, RoomGrid } from "./roomGrid";

/**
 * Sample seats don't depend on props, so they are made once and shared by every empty room. No
 * capacity is passed, which leaves the number of seats to roomSeats.
 */
const SAMPLE_SEATS = roomSeats<Occupant>([
  { key: "rudu", name: "Rudu", buddy: "rudu" },
  { key: "radad", name: "Radad", buddy: "radad" },
]);

/** The children stand below the beds. */
type RoomProps = { kicker?: string; children?: ReactNode };

/**
 * Takes selfInBed from the caller because isInBed needs it next to the member's own data to decide
 * who is in bed.
 */
export function DormRoom({ dorm, selfInBed, ...room }: RoomProps & { dorm: Dorm; selfInBed: boolean }) {
  const { t, formatNumber } = useI18n();
  // The sleeper's fields are spread first, so the name, you and inBed set here win if both carry
  // the same key.
  const occupants = dorm.members.map((member) => ({
    ...sleeperFor(member),
    name: member.name,
    you: member.you,
    inBed: isInBed(member, selfInBed),
  }));
  // Counts people, not beds: two asleep out of three members in a room for four gives the values 2
  // and 3. The dot lights up from the first one in bed.
  const inBed = occupants.filter((occupant) => occupant.inBed).length;
  const name = t(dormNameKey(dorm.nameId));
  const tally = t("dmxRoomLabel", { value0: formatNumber(inBed), value1: formatNumber(occupants.length) });
  const dot = <View style={[styles.dot, inBed > 0 && styles.live]} />;
  return (
    <RoomShell
      {...room}
      chip={<Tag fill={faint(0.1)} icon={dot} ink={NightColor.ink} label={tally} style={styles.chip} />}
      label={`${name}, ${tally}`}
      seats={roomSeats(occupants, dorm.capacity)}
      title={`${dormNameIcon(dorm.nameId)} ${name}`}
    />
  );
}

export function EmptyDormRoom({ title, ...room }: RoomProps & { title: string }) {
  return <RoomShell {...room} label={title} seats={SAMPLE_SEATS} title={`${BED_EMOJI} ${title}`} />;
}

/**
 * A null seat is one without an occupant. The label is separate from the title so that what is
 * spoken leaves out the emoji the title starts with.
 */
type RoomShellProps = RoomProps & { title: string; label: string; chip?: ReactNode; seats: (Occupant | null)[] };

/**
 * The accessible group speaks its label in place of the texts inside it, so anything a listener
 * needs from the title, chip or beds has to be in that label; the kicker isn't. The children get
 * the night appearance because the glass behind them is dark in either theme.
 */
function RoomShell({ kicker, title, label, chip, seats, children }: RoomShellProps) {
  return (
    <NightGlass color={DormColor.room} style={styles.card}>
      {/* Apart from the children, whose buttons a screen reader must still reach. */}
      <View accessible accessibilityLabel={label} role="group" style={styles.card}>
        <View style={styles.head}>
          {kicker ? (
            <Text numberOfLines={1} style={styles.kicker}>
              {kicker}
            </Text>
          ) : null}
          <View style={styles.titleRow}>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            {chip}
          </View>
        </View>
        <RoomGrid seats={seats} />
      </View>
      <SurfaceAppearance surface="night">{children}</SurfaceAppearance>
    </NightGlass>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  head: { gap: 4 },
  kicker: { ...Type.microStrong, letterSpacing: 0.4, color: RevozGold.gold },
  titleRow: { flexDirection: "row", alignItems: "center", gap: 10 },
  title: { ...Type.subheading, flex: 1, color: NightColor.ink },
  chip: { flexShrink: 0, gap: 6 },
  dot: { width: 6, height: 6, backgroundColor: faint(0.4) },
  live: { backgroundColor: DormColor.good },
});
