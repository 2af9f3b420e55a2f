import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useIdentity } from "@/lib/account/auth";
import { useNewBadges } from "@/lib/home/useMoments";
import { type Badge, shownBadges } from "@/lib/profile/badges";
import type { Progress } from "@/lib/sup/types";
import { showDialog } from "@/ui/dialogQueue";
import { ThemeGlass } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { Type } from "@/ui/type";

import { BADGE_LOOKS, Medal } from "./medal";
import { Unlock } from "./unlock";

export function BadgeBoard({ progress }: { progress: Progress }) {
  const { t } = useI18n();
  const unlockedIds = progress.badges.filter(({ unlocked }) => unlocked).map(({ id }) => id);
  const newIds = useNewBadges(useIdentity(), unlockedIds);
  const badges = shownBadges(progress.badges);
  if (badges.length === 0) return null;

  const earned = badges.filter(({ unlocked }) => unlocked).length;
  return (
    <ThemeGlass radius={22} style={styles.card}>
      <View style={styles.head}>
        <Subheading style={Type.bodyStrong}>{t("badges")}</Subheading>
        <Note>{t("badgeCount", { value0: earned, value1: badges.length })}</Note>
      </View>
      <View style={styles.grid}>
        {badges.map((badge) => (
          <BadgeCell key={badge.id} badge={badge} fresh={badge.unlocked && newIds.includes(badge.id)} />
        ))}
      </View>
    </ThemeGlass>
  );
}

function BadgeCell({ badge: { id, unlocked, unlockedAt }, fresh }: { badge: Badge; fresh: boolean }) {
  const { t, formatDate } = useI18n();
  const name = t(`badgeName_${id}`);
  const state = t(unlocked ? "badgeEarned" : "badgeLocked");

  const explain = () => {
    const day =
      unlocked && unlockedAt && formatDate(new Date(unlockedAt), { year: "numeric", month: "short", day: "numeric" });
    showDialog(name, `${t(`badgeHow_${id}`)}\n\n${day ? t("badgeEarnedOn", { value0: day }) : state}`);
  };
  const medal = <Medal earned={unlocked} id={id} />;
  return (
    <PressScale
      accessibilityLabel={`${name}, ${state}`}
      accessibilityRole="button"
      onPress={explain}
      scaleTo={0.92}
      style={styles.cell}
    >
      {fresh ? (
        <Unlock glow={BADGE_LOOKS[id].colors[0]} label={t("mmxBadgeNew")}>
          {medal}
        </Unlock>
      ) : (
        medal
      )}
      <Paragraph muted={!unlocked} numberOfLines={2} style={styles.name}>
        {name}
      </Paragraph>
    </PressScale>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14, overflow: "hidden" },
  head: { flexDirection: "row", alignItems: "baseline", justifyContent: "space-between", gap: 12 },
  grid: { flexDirection: "row", flexWrap: "wrap", rowGap: 14 },
  cell: { alignItems: "center", gap: 6, width: "33.33%" },
  name: { ...Type.micro, paddingHorizontal: 4, textAlign: "center" },
});
