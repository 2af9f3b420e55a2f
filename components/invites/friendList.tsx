import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { InviteFriend, InviteRule } from "@/lib/invites/inviteView";
import { Card } from "@/ui/glass";
import { Note, Paragraph, Subheading } from "@/ui/text";

import { FriendRow } from "./friendRow";

type FriendListProps = { friends: readonly InviteFriend[]; joined: number; rewarded: number; rule: InviteRule };

export function FriendList({ friends, joined, rewarded, rule }: FriendListProps) {
  const { t, formatNumber } = useI18n();
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Subheading>{t("ivxFriendsTitle")}</Subheading>
        <Note>{t("ivxFriendsCount", { value0: formatNumber(joined), value1: formatNumber(rewarded) })}</Note>
      </View>
      {friends.length === 0 && <Paragraph muted>{t("inviteRecordsEmpty")}</Paragraph>}
      {friends.map((friend, place) => (
        <FriendRow key={place} friend={friend} rule={rule} />
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", justifyContent: "space-between", gap: 4 },
});
