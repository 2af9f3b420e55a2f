import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { cheerQuota, type MemberChoice } from "@/lib/dorm/rules";
import type { Dorm, DormCheer } from "@/lib/dorm/types";
import {
  cheerKey,
  DORM_CHEER_EMOJI,
  DORM_CHEERS,
  DORM_MIN_MEMBERS,
  type DormCheerKind,
  isDormCheer,
} from "@/lib/dorm/vocabulary";
import { figures } from "@/lib/dorm/wording";
import { Chip, ChipRow } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";

import { DormCard, DormHeading } from "./dormKit";
import { useRowStyles } from "./rowStyles";

const FEED_ROWS = 8;

type CheerBarProps = {
  dorm: Dorm;
  /** Null cheers everyone. */
  target: MemberChoice | null;
  sending: boolean;
  onClearTarget: () => void;
  onSend: (cheer: DormCheerKind) => void;
};

export function CheerBar({ dorm, target, sending, onClearTarget, onSend }: CheerBarProps) {
  const i18n = useI18n();
  const { t } = i18n;
  const rows = useRowStyles();
  const { brand, lavender } = usePalette();
  const { left, exhausted } = cheerQuota(dorm.you.cheersLeft, dorm.you.cheersPerDay);
  const disabled = exhausted || sending || dorm.members.length < DORM_MIN_MEMBERS;
  const quota = exhausted ? t("dmxCheersNone") : t("dmxCheersLeft", figures(i18n, left));
  return (
    <DormCard>
      <DormHeading right={<Note style={exhausted && { color: brand }}>{quota}</Note>} title={t("dmxCheersTitle")} />
      <View style={rows.row}>
        <Text style={rows.strong}>{t("dmxCheerTarget", { value0: target?.name ?? t("dmxEveryone") })}</Text>
        {target ? (
          <Pressable
            accessibilityLabel={t("dmxEveryone")}
            accessibilityRole="button"
            hitSlop={8}
            onPress={onClearTarget}
            style={[styles.clear, { backgroundColor: lavender }]}
          >
            <Text style={rows.strong}>×</Text>
          </Pressable>
        ) : (
          <Text style={[rows.small, rows.grow]}>{t("dmxCheerHint")}</Text>
        )}
      </View>
      <ChipRow>
        {DORM_CHEERS.map((cheer) => (
          <Chip
            key={cheer}
            disabled={disabled}
            label={`${DORM_CHEER_EMOJI[cheer]} ${t(cheerKey(cheer))}`}
            onPress={() => onSend(cheer)}
          />
        ))}
      </ChipRow>
      {dorm.cheers.length === 0 && <Note>{t("dmxFeedEmpty")}</Note>}
      {dorm.cheers.slice(0, FEED_ROWS).map((cheer) => (
        <FeedRow key={cheer.id} {...cheer} />
      ))}
    </DormCard>
  );
}

function FeedRow({ cheer, fromName, to, toName, at }: DormCheer) {
  const { t, formatTime } = useI18n();
  const rows = useRowStyles();
  if (!isDormCheer(cheer)) return null;
  return (
    <View style={rows.row}>
      <Text aria-hidden style={styles.emoji}>
        {DORM_CHEER_EMOJI[cheer]}
      </Text>
      <View style={rows.words}>
        <Text numberOfLines={1} style={rows.strong}>
          {to ? t("dmxFeedTo", { value0: fromName, value1: toName ?? "" }) : t("dmxFeedAll", { value0: fromName })}
        </Text>
        <Note numberOfLines={1}>{t(cheerKey(cheer))}</Note>
      </View>
      <Text style={rows.small}>{formatTime(new Date(at))}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  clear: { alignItems: "center", justifyContent: "center", width: 22, height: 22, borderRadius: 11 },
  emoji: { width: 30, fontSize: 20, textAlign: "center" },
});
