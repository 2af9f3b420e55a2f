import { StyleSheet, Text, View } from "react-native";

import { type I18n, useI18n } from "@/i18n/language";
import { SHORT_DATE } from "@/i18n/shortDate";
import { friendInitial, type InviteFriend, type InviteRule } from "@/lib/invites/inviteView";
import { Tag } from "@/ui/chip";
import { spokenAs } from "@/ui/spoken";
import { Note } from "@/ui/text";
import { type Palette, Spacing, usePalette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const STATUS = {
  joined: { label: "ivxStatusJoined", fill: "bg", ink: "textMuted", lit: "brand" },
  night: { label: "ivxStatusNight", fill: "lavender", ink: "brand", lit: "brand" },
  rewarded: { label: "ivxStatusRewarded", fill: "gold", ink: "onGold", lit: "gold" },
} as const;

function metaLine({ status, nights, joinedAt }: InviteFriend, rule: InviteRule, { t, formatDate }: I18n): string {
  if (status === "night")
    return t("ivxNightProgress", { value0: nights, value1: rule.nights, value2: rule.windowDays });
  const joined = Date.parse(joinedAt);
  return Number.isNaN(joined) ? "" : t("ivxJoinedOn", { value0: formatDate(joined, SHORT_DATE) });
}

export function FriendRow({ friend, rule }: { friend: InviteFriend; rule: InviteRule }) {
  const i18n = useI18n();
  const palette = usePalette();
  const styles = useThemeStyles(createStyles);
  const look = STATUS[friend.status];
  const status = i18n.t(look.label);
  return (
    <View {...spokenAs(`${friend.name}, ${status}`)} style={styles.row}>
      <View style={styles.avatar}>
        <Text style={styles.initial}>{friendInitial(friend.name)}</Text>
      </View>
      <View style={styles.words}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.name}>
            {friend.name}
          </Text>
          <Tag fill={palette[look.fill]} ink={palette[look.ink]} label={status} />
        </View>
        <View style={styles.bars}>
          {Array.from({ length: rule.nights }, (_, night) => (
            <View key={night} style={[styles.bar, night < friend.nights && { backgroundColor: palette[look.lit] }]} />
          ))}
        </View>
        <Note numberOfLines={1}>{metaLine(friend, rule, i18n)}</Note>
      </View>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: "row",
      gap: 12,
      paddingTop: 12,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: palette.line,
    },
    avatar: {
      width: 36,
      height: 36,
      alignItems: "center",
      justifyContent: "center",
      borderRadius: 18,
      backgroundColor: palette.lavender,
    },
    initial: { ...Type.bodyStrong, color: palette.brand },
    words: { flex: 1, gap: 6 },
    head: { flexDirection: "row", alignItems: "center", gap: Spacing.two },
    name: { ...Type.bodyStrong, flex: 1, color: palette.text },
    bars: { flexDirection: "row", gap: Spacing.one },
    bar: { flex: 1, height: 6, borderRadius: 3, backgroundColor: palette.line },
  });
