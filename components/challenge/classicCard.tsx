import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

import { SupChip } from "@/components/sup/supChip";
import { useI18n } from "@/i18n/language";
import { cloudFocusIndex, cloudStates } from "@/lib/challenge/clouds";
import { type Milestone, nightsDone } from "@/lib/challenge/milestones";
import type { ChallengeNight } from "@/lib/challenge/types";
import { useReducedMotion } from "@/ui/animate";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { Note } from "@/ui/text";
import { useRevozTone } from "@/ui/tones";
import { touchSlop, Type } from "@/ui/type";

import { ChallengeHeader } from "./challengeHeader";
import { CloudTrack } from "./cloudTrack";
import { NightList } from "./nightList";

type ClassicCardProps = {
  title: string;
  days: number;
  shown: number;
  /** Whether `shown` is the count that the user last saw, and no longer a guess. */
  ready: boolean;
  milestone: Milestone | null;
  caption?: string;
  reward?: number;
  joined: boolean;
  failed: boolean;
  nights: readonly ChallengeNight[];
  note?: string;
  action?: { label: string; disabled: boolean; onPress: () => void };
  rules?: string;
};

export function ClassicCard(props: ClassicCardProps) {
  const { title, days, ready, milestone, caption, reward, joined, failed, nights, note, action, rules } = props;
  const { t } = useI18n();
  const reduced = useReducedMotion();
  const { accentInk } = useRevozTone();
  const { ink, muted } = useRevozTone("night").progress;
  const [expanded, setExpanded] = useState(false);
  const count = nightsDone(props.shown, days);
  const states = cloudStates(days, count, { joined, failed });
  const countLabel = t("challengeNightsShort", { value0: count, value1: days });

  const trackLabel = () => {
    const lit = t("chxRowLit", { value0: count, count });
    if (count >= days) return `${t("chxAllDone")}, ${lit}`;
    if (!joined) return countLabel;
    if (failed) return `${t("chxWindowClosed")}, ${lit}`;
    return `${t("chxRowNight", { value0: cloudFocusIndex(states) + 1, value1: days })}, ${lit}`;
  };

  return (
    <ThemeGlass padding={12} style={styles.column}>
      {/* Built anew once the count is known, so that nothing animates from the guess. */}
      <ChallengeHeader
        key={ready ? "ready" : "reading"}
        caption={caption}
        days={days}
        label={countLabel}
        milestone={milestone}
        reward={reward ? <SupChip amount={reward} /> : null}
        shown={count}
        title={title}
      >
        <CloudTrack ink={ink} label={trackLabel()} muted={muted} states={states} />
      </ChallengeHeader>
      {note ? (
        <View style={[styles.row, styles.inset]}>
          <AppIcon color={accentInk} name="night" size={16} />
          <Note numberOfLines={2} style={styles.fill}>
            {note}
          </Note>
        </View>
      ) : null}
      {action || rules ? (
        <View style={styles.row}>
          {action ? <Button {...action} style={styles.fill} /> : <View style={styles.fill} />}
          {rules ? <DetailsToggle expanded={expanded} onPress={() => setExpanded(!expanded)} /> : null}
        </View>
      ) : null}
      {expanded && rules ? (
        <Animated.View entering={reduced ? undefined : FadeIn.duration(180)} style={[styles.column, styles.inset]}>
          <Note>{rules}</Note>
          <NightList nights={nights} shown={count} />
        </Animated.View>
      ) : null}
    </ThemeGlass>
  );
}

function DetailsToggle({ expanded, onPress }: { expanded: boolean; onPress: () => void }) {
  const { t } = useI18n();
  const { accentInk } = useRevozTone();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ expanded }}
      hitSlop={touchSlop(40)}
      onPress={onPress}
      style={styles.toggle}
    >
      <Text style={[Type.captionStrong, { color: accentInk }]}>{t("chxDetails")}</Text>
      <AppIcon color={accentInk} name="expand" size={16} style={expanded && styles.turned} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  inset: { paddingHorizontal: 4 },
  fill: { flex: 1 },
  toggle: { flexDirection: "row", alignItems: "center", gap: 2, minHeight: 40, paddingHorizontal: 6 },
  turned: { transform: [{ rotate: "180deg" }] },
});
