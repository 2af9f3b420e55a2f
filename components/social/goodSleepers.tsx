import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { GoodSleeper } from "@/lib/social/types";
import { useGoodSleepers } from "@/lib/social/useGoodSleepers";
import { Pressable } from "@/ui/pressable";
import { Rail } from "@/ui/rail";
import { Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { ScoreBars } from "./scoreBars";
import { SleeperAvatar } from "./sleeperAvatar";
import { COLUMNS } from "./sleeperRow";

export function GoodSleepers() {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { sleepers, toggleFollow } = useGoodSleepers();
  if (sleepers.length === 0) return null;
  return (
    <View style={styles.strip}>
      <Subheading style={styles.strong}>{t("socialGoodTitle")}</Subheading>
      <Rail gap={8} margin={COLUMNS.margin}>
        {sleepers.map((sleeper) => (
          <SleeperCard key={sleeper.id} onFollow={() => toggleFollow(sleeper)} sleeper={sleeper} />
        ))}
      </Rail>
    </View>
  );
}

function SleeperCard({ sleeper, onFollow }: { sleeper: GoodSleeper; onFollow: () => void }) {
  const { id, displayName, following } = sleeper;
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const average = t("socialGoodAverage", { value0: sleeper.average });
  const follow = t(following ? "socialFollowingOn" : "socialFollow");
  return (
    <View style={styles.card}>
      <Pressable
        accessibilityLabel={`${displayName}, ${average}`}
        accessibilityRole="button"
        onPress={() => open({ pathname: "/sleeper/[id]", params: { id } })}
        style={styles.who}
      >
        <SleeperAvatar buddyId={sleeper.buddyId} companion={sleeper.companion} size={36} />
        <Text numberOfLines={1} style={styles.strong}>
          {displayName}
        </Text>
        <Text style={styles.average}>{average}</Text>
        <ScoreBars accessibilityLabel={t("socialSparkLabel")} scores={sleeper.spark} />
      </Pressable>
      <Pressable
        accessibilityLabel={`${follow}, ${displayName}`}
        accessibilityRole="button"
        accessibilityState={{ selected: following }}
        hitSlop={6}
        onPress={onFollow}
        style={[styles.follow, following && styles.followed]}
      >
        <Text style={[styles.followLabel, following && styles.followedLabel]}>{follow}</Text>
      </Pressable>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    strip: { gap: 8, paddingVertical: 8 },
    strong: { ...Type.captionStrong, maxWidth: "100%", color: palette.text },
    card: { width: 120, gap: 8, padding: 8, borderRadius: 16, backgroundColor: palette.bgSoft },
    who: { flexGrow: 1, alignItems: "center", gap: 2 },
    average: { ...Type.tiny, color: palette.textMuted, textAlign: "center" },
    follow: {
      alignItems: "center",
      justifyContent: "center",
      minHeight: 32,
      borderRadius: 16,
      backgroundColor: palette.button,
    },
    followed: { backgroundColor: palette.line },
    followLabel: { ...Type.microStrong, color: palette.onButton },
    followedLabel: { color: palette.text },
  });
