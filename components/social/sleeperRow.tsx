import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { DeviceBadges } from "@/components/health/deviceBadges";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { SocialRow } from "@/lib/social/types";
import { AppIcon } from "@/ui/appIcon";
import { FitText } from "@/ui/fitText";
import { Pressable } from "@/ui/pressable";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { ScoreBars } from "./scoreBars";
import { SleeperAvatar } from "./sleeperAvatar";

export const COLUMNS = { margin: 12, gap: 8, rank: 26, mark: 14 };

const MEDALS = ["🥇", "🥈", "🥉"];
const LIKED_PINK = "#F0679A";

type SleeperRowProps = { row: SocialRow; value: string; self: boolean; onLike: (row: SocialRow) => void };

/** The row's own button lies behind its content, for the heart and the badges are buttons too. */
export function SleeperRow({ row, value, self, onLike }: SleeperRowProps) {
  const { id, rank, displayName, spark } = row;
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { textMuted } = usePalette();
  const [pressed, setPressed] = useState(false);
  const medal = MEDALS[rank - 1];
  return (
    <View style={[styles.row, pressed && styles.pressed]}>
      <Pressable
        accessibilityLabel={[rank, displayName, value].join(", ")}
        accessibilityRole="button"
        onPress={() => open({ pathname: "/sleeper/[id]", params: { id } })}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={StyleSheet.absoluteFill}
      />
      <View aria-hidden style={styles.passive}>
        <FitText
          boxStyle={styles.rankCell}
          style={[styles.rank, medal ? styles.medal : null]}
          text={medal ?? String(rank)}
        />
        <SleeperAvatar buddyId={row.buddyId} companion={row.companion} size={40} />
      </View>
      <View style={styles.who}>
        <View style={styles.line}>
          <View aria-hidden style={[styles.passive, styles.shrinking]}>
            <Text numberOfLines={1} style={styles.name}>
              {self ? `${displayName} · ${t("you")}` : displayName}
            </Text>
          </View>
          <DeviceBadges badges={row.deviceBadges} />
        </View>
        <View style={styles.line}>
          <LikeButton onLike={onLike} row={row} self={self} />
          <ScoreBars accessibilityLabel={t("socialSparkLabel")} scores={spark ?? []} />
        </View>
      </View>
      <View style={styles.passive}>
        <Text aria-hidden numberOfLines={1} style={styles.value}>
          {value}
        </Text>
        {row.public || self ? (
          <Text accessibilityLabel={t("socialView")} style={styles.mark}>
            ›
          </Text>
        ) : (
          <AppIcon color={textMuted} name="lock" size={COLUMNS.mark} />
        )}
      </View>
    </View>
  );
}

function LikeButton({ row, self, onLike }: Omit<SleeperRowProps, "value">) {
  const { t, formatNumber } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { textMuted } = usePalette();
  const color = row.liked ? LIKED_PINK : textMuted;
  const likes = formatNumber(row.likes);
  return (
    <Pressable
      accessibilityLabel={t("socialLikes", { value0: likes, count: row.likes })}
      accessibilityRole="button"
      accessibilityState={{ selected: row.liked, disabled: self }}
      disabled={self}
      hitSlop={8}
      onPress={() => onLike(row)}
      style={styles.like}
    >
      <AppIcon color={color} name="like" selected={row.liked} size={14} />
      <Text style={[styles.likes, { color }]}>{likes}</Text>
    </Pressable>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", alignItems: "center", gap: COLUMNS.gap, minHeight: 62, paddingVertical: 5 },
    pressed: { opacity: 0.75 },
    passive: { flexDirection: "row", alignItems: "center", gap: COLUMNS.gap, pointerEvents: "none" },
    shrinking: { flexShrink: 1 },
    rankCell: { width: COLUMNS.rank },
    rank: { ...Type.bodyStrong, color: palette.textMuted, textAlign: "center" },
    medal: { fontSize: 20, lineHeight: 26, color: palette.text },
    who: { flex: 1, pointerEvents: "box-none" },
    line: { flexDirection: "row", alignItems: "center", gap: 6, pointerEvents: "box-none" },
    name: { ...Type.bodyStrong, flexShrink: 1, color: palette.text },
    like: { flexDirection: "row", alignItems: "center", gap: 3, minWidth: 34, minHeight: 28 },
    likes: { ...Type.micro, fontVariant: ["tabular-nums"] },
    value: { ...Type.subheading, color: palette.text, textAlign: "right", fontVariant: ["tabular-nums"] },
    mark: { ...Type.subheading, width: COLUMNS.mark, color: palette.textMuted, textAlign: "center" },
  });
