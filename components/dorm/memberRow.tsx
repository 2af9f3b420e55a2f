/*
 * Draws one roommate: avatar, name, badges, the nights reached in the season, and a side column
 * with today's state and the way to remove them. A tap opens the sleeper and a long press picks
 * them as the target of a cheer. The row holds no state; the two optional callbacks decide which
 * actions exist, and the flags decide how it looks.
 */
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { openSleeper } from "@/lib/social/openSleeper";
import type { DormMember, DormSeason } from "@/lib/dorm/types";
import { figures } from "@/lib/dorm/wording";
import { Tag } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { type Palette, usePalette } from "@/ui/theme";
import { NightColor, RevozGold } from "@/ui/tones";

import { DormColor } from "./dormColors";
import { DormAvatar } from "./dormKit";
import { useRowStyles } from "./rowStyles";
import { Pips } from "./seasonMarks";

/**
 * Holding for this long picks the cheer target; letting go sooner counts as a tap and opens the
 * sleeper.
 */
const LONG_PRESS_MS = 350;

/**
 * A function because some colours come from the current palette while others are fixed. The
 * literal types it keeps let t accept the text keys and give Badge its list of tones.
 */
const badgesOf = (palette: Palette) =>
  ({
    you: { text: "dmxYou", fill: RevozGold.gold, ink: NightColor.onAccent },
    owner: { text: "dmxOwner", fill: palette.lavender, ink: palette.brand },
    bed: { text: "dmxInBed", fill: DormColor.inBed, ink: NightColor.ink },
    done: { text: "dmxTodayDone", fill: DormColor.doneSoft, ink: DormColor.done },
    muted: { text: "dmxTodayNot", fill: palette.bg, ink: palette.textMuted },
  }) as const;

/**
 * Takes the text key out and passes what remains, fill and ink, to the tag. A new entry in the
 * table is accepted as a tone without a change here.
 */
function Badge({ tone }: { tone: keyof ReturnType<typeof badgesOf> }) {
  const { t } = useI18n();
  const { text, ...colors } = badgesOf(usePalette())[tone];
  return <Tag {...colors} label={t(text)} style={styles.badge} />;
}

type MemberRowProps = {
  member: DormMember;
  season: DormSeason;
  inBed: boolean;
  isTarget: boolean;
  removing: boolean;
  /**
   * Blocks the remove button while something is under way; opening the sleeper and picking a
   * target still work.
   */
  busy: boolean;
  /**
   * Left out when this member can't be cheered, which takes away the long press, the hint and the
   * screen reader action together.
   */
  onTarget?: () => void;
  onRemove?: () => void;
};

/**
 * The side column shows one state badge at most. Being in bed comes first; otherwise today's
 * result shows while the season runs, and once it has ended there is none. Below it, a missing
 * onRemove hides both the progress and the button, and with it present, removing swaps the button
 * for the spinner so that it can't be pressed twice.
 */
export function MemberRow({ member, season, inBed, isTarget, removing, busy, onTarget, onRemove }: MemberRowProps) {
  const i18n = useI18n();
  const { t } = i18n;
  const rows = useRowStyles();
  const { brand, lavender, lavenderDeep } = usePalette();
  // The named cheer action gives screen reader users another way to do what the long press does.
  // It is the one action registered, so the handler doesn't check which was called.
  return (
    <View style={[rows.line, isTarget && { backgroundColor: lavender }, removing && styles.leaving]}>
      <Pressable
        accessibilityActions={onTarget && [{ name: "cheer", label: t("dmxCheerTarget", { value0: member.name }) }]}
        accessibilityHint={onTarget && t("dmxCheerHint")}
        accessibilityRole="button"
        delayLongPress={LONG_PRESS_MS}
        onAccessibilityAction={onTarget}
        onLongPress={onTarget}
        onPress={() => openSleeper(member.id)}
        style={({ pressed }) => [rows.row, rows.grow, pressed && styles.pressed]}
      >
        <DormAvatar member={member} size={44} />
        <View style={rows.words}>
          <View style={rows.nameLine}>
            <Text numberOfLines={1} style={rows.name}>
              {member.name}
            </Text>
            {member.you && <Badge tone="you" />}
            {member.owner && <Badge tone="owner" />}
          </View>
          <View style={rows.nameLine}>
            <Pips goal={season.goal} nights={member.nights} off={lavenderDeep} on={brand} pip={styles.pip} />
            <Text style={rows.small}>{t("dmxNightsOf", figures(i18n, member.nights, season.goal))}</Text>
          </View>
        </View>
      </Pressable>
      <View style={styles.side}>
        {inBed ? <Badge tone="bed" /> : !season.ended && <Badge tone={member.today ? "done" : "muted"} />}
        {onRemove && removing && (
          <View accessibilityLiveRegion="polite" style={rows.nameLine}>
            <ActivityIndicator color={brand} size="small" />
            <Text style={rows.small}>{t("dmxRemoving")}</Text>
          </View>
        )}
        {onRemove && !removing && (
          <Pressable
            accessibilityLabel={t("dmxRemoveTitle", { value0: member.name })}
            accessibilityRole="button"
            disabled={busy}
            hitSlop={8}
            onPress={onRemove}
            style={[styles.remove, busy && styles.disabled]}
          >
            <Text style={rows.small}>{t("dmxRemove")}</Text>
          </Pressable>
        )}
      </View>
    </View>
  );
}

/**
 * Opacities multiply when nested: pressing a row that is leaving shows its content at 0.5 * 0.8 =
 * 0.4.
 */
const styles = StyleSheet.create({
  badge: { paddingHorizontal: 8, paddingVertical: 2 },
  pip: { width: 10, height: 5, borderRadius: 2 },
  side: { alignItems: "flex-end", gap: 2, maxWidth: 110 },
  remove: { paddingHorizontal: 8, paddingVertical: 4 },
  pressed: { opacity: 0.8 },
  leaving: { opacity: 0.5 },
  disabled: { opacity: 0.4 },
});
