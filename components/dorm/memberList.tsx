/*
 * Lists the roommates in a card, with a short notice above them and a transfer button below when
 * the owner's controls allow it. State comes from the caller as ids and flags; this component
 * turns them into per-row values and binds each callback to its member. Rows and notice are
 * animated unless the system asks for reduced motion.
 */
import { StyleSheet, Text, View } from "react-native";
import Animated, { FadeIn, FadeOut, LinearTransition } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { isInBed, ownerControls } from "@/lib/dorm/rules";
import type { Dorm, DormMember } from "@/lib/dorm/types";
import type { DormNotice } from "@/lib/dorm/useDormHome";
import { figures } from "@/lib/dorm/wording";
import { useReducedMotion } from "@/ui/animate";
import { Button } from "@/ui/button";
import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";

import { DormCard, DormHeading } from "./dormKit";
import { MemberRow } from "./memberRow";
import { useRowStyles } from "./rowStyles";

/**
 * There is no entering animation for rows: a new one simply appears, one that leaves fades out,
 * and the rest slide to their new places.
 */
const ROW_MOTION = { layout: LinearTransition.duration(220), exiting: FadeOut.duration(200) };
/**
 * Plays again for each notice with a new key, because the key makes React mount a fresh view even
 * when the text is the same.
 */
const NOTICE_MOTION = { entering: FadeIn.duration(180), exiting: FadeOut.duration(220) };

type MemberListProps = {
  dorm: Dorm;
  selfInBed: boolean;
  /** The ids of whom the next cheer goes to, and of who is being removed. */
  target: string | null;
  /**
   * Holds one id, so at most one member at a time is marked as being removed, while busy applies
   * to all rows.
   */
  removing: string | null;
  busy: boolean;
  notice: DormNotice | null;
  onTarget: (member: DormMember) => void;
  onRemove: (member: DormMember) => void;
  onTransfer: () => void;
};

export function MemberList(props: MemberListProps) {
  const { dorm, notice } = props;
  const i18n = useI18n();
  const { t } = i18n;
  const rows = useRowStyles();
  const { lavender } = usePalette();
  // When false, spreading it adds no props, so the views are drawn without any animation.
  const moves = !useReducedMotion();
  // Decides what the reader may do to the dorm as a whole; the rows add the rule that nobody can
  // remove themselves from here.
  const { canRemove, canTransfer } = ownerControls(dorm);
  // An undefined callback is how a row learns that an action isn't offered. The reader's own row
  // gets neither callback, so it can't be cheered or removed. The ruling line starts at the second
  // row, which puts lines between rows but not above the first. Rows are keyed by member id so
  // that a removal animates the right one.
  return (
    <DormCard>
      <DormHeading
        right={<Note>{t("dmxMembersCount", figures(i18n, dorm.members.length, dorm.capacity))}</Note>}
        title={t("dmxMembersTitle")}
      />
      {notice && (
        <Animated.View
          key={notice.key}
          {...(moves && NOTICE_MOTION)}
          style={[styles.notice, { backgroundColor: lavender }]}
        >
          <Text accessibilityLiveRegion="polite" numberOfLines={2} style={rows.strong}>
            {notice.text}
          </Text>
        </Animated.View>
      )}
      <View>
        {dorm.members.map((member, place) => (
          <Animated.View key={member.id} {...(moves && ROW_MOTION)} style={place > 0 && rows.ruled}>
            <MemberRow
              busy={props.busy}
              inBed={isInBed(member, props.selfInBed)}
              isTarget={member.id === props.target}
              member={member}
              onRemove={canRemove && !member.you ? () => props.onRemove(member) : undefined}
              onTarget={member.you ? undefined : () => props.onTarget(member)}
              removing={member.id === props.removing}
              season={dorm.season}
            />
          </Animated.View>
        ))}
      </View>
      {canTransfer && <Button label={t("dlimTransfer")} onPress={props.onTransfer} size="compact" variant="text" />}
    </DormCard>
  );
}

const styles = StyleSheet.create({
  notice: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 12 },
});
