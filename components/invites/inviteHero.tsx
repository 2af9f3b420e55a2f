import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import type { InviteRule } from "@/lib/invites/inviteView";
import { BuddyImage } from "@/ui/brand";
import { FitText } from "@/ui/fitText";
import { spokenAs } from "@/ui/spoken";
import { Spacing } from "@/ui/theme";
import { NIGHT_PALETTE, NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

export function InviteHero({ rule }: { rule: InviteRule }) {
  const { t } = useI18n();
  const condition = t("ivxCondition", { value0: rule.nights, value1: rule.windowDays });
  const shares = [
    { who: t("ivxYou"), amount: t("ivxSupAmount", { value0: rule.sup }) },
    { who: t("ivxFriend"), amount: t("ivxSupAmount", { value0: rule.friendSup }) },
  ];
  const spokenShares = shares.map(({ who, amount }) => `${who} ${amount}`).join(", ");
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text style={styles.kicker}>{t("ivxKicker")}</Text>
        <View aria-hidden style={styles.stickers}>
          <BuddyImage id="rudu" size={64} sticker />
          <View style={styles.overlap}>
            <BuddyImage id="radad" size={56} sticker />
          </View>
        </View>
      </View>
      <View {...spokenAs(spokenSentences([condition, `${t("ivxEachFriend")}: ${spokenShares}`]))} style={styles.rule}>
        <View style={styles.condition}>
          <Text style={Type.heading}>🌙</Text>
          <Text style={styles.conditionText}>{condition}</Text>
        </View>
        <Text style={styles.small}>{t("ivxEachFriend")}</Text>
        <View style={styles.tiles}>
          {shares.map(({ who, amount }) => (
            <View key={who} style={styles.tile}>
              <Text style={styles.small}>{who}</Text>
              <FitText style={styles.amount} text={amount} />
            </View>
          ))}
        </View>
        <Text style={styles.small}>
          {t("ivxHelped", { value0: rule.helpedSup, value1: rule.helpedNights, value2: rule.helpedDays })}
        </Text>
      </View>
    </View>
  );
}

const well = { padding: 12, borderRadius: 16, backgroundColor: NightColor.page };

const styles = StyleSheet.create({
  card: { gap: Spacing.two, padding: 18, borderRadius: 26, backgroundColor: NightColor.card },
  top: { flexDirection: "row", alignItems: "center", gap: Spacing.two },
  kicker: { ...Type.captionStrong, flex: 1, letterSpacing: 1, textTransform: "uppercase", color: NIGHT_PALETTE.gold },
  stickers: { flexDirection: "row", alignItems: "flex-end" },
  overlap: { marginLeft: -18 },
  rule: { gap: 10 },
  condition: { ...well, flexDirection: "row", alignItems: "center", gap: 10 },
  conditionText: { ...Type.bodyStrong, flex: 1, color: NightColor.ink },
  small: { ...Type.caption, color: NightColor.muted },
  tiles: { flexDirection: "row", gap: 10 },
  tile: { ...well, flex: 1, gap: 2 },
  amount: { ...Type.heading, color: NIGHT_PALETTE.gold },
});
