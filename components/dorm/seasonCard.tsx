import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { seasonMissed } from "@/lib/dorm/rules";
import type { Dorm } from "@/lib/dorm/types";
import { isDormTask } from "@/lib/dorm/vocabulary";
import { figures, seasonLine } from "@/lib/dorm/wording";
import { Button } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { Heading, Note } from "@/ui/text";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { DormColor, faint } from "./dormColors";
import { DormNightPanel } from "./dormKit";
import { SeasonBar } from "./seasonMarks";

export function SeasonCard({ dorm, busy, onNewSeason }: { dorm: Dorm; busy: boolean; onNewSeason: () => void }) {
  const i18n = useI18n();
  const { t } = i18n;
  const { season, taskId } = dorm;
  const status = season.complete
    ? { fill: DormColor.goodSoft, ink: DormColor.good }
    : { fill: faint(0.1), ink: NightColor.ink };
  const reward = t(season.rewarded ? "dmxRewarded" : "dmxReward", figures(i18n, season.reward));
  return (
    <DormNightPanel>
      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.kicker}>
          {t("dmxSeasonLabel", figures(i18n, season.number))}
        </Text>
        <Tag {...status} label={seasonLine(i18n, season)} />
      </View>
      {isDormTask(taskId) && <Heading>{t(`dmxTask_${taskId}`)}</Heading>}
      <View style={styles.bar}>
        <SeasonBar season={season} style={styles.grow} />
        <Text numberOfLines={1} style={styles.count}>
          {t("dmxNightsOf", figures(i18n, season.done, season.needed))}
        </Text>
      </View>
      <View style={[styles.row, styles.foot]}>
        {!seasonMissed(season) && <Tag fill={RevozGold.gold} ink={NightColor.onAccent} label={reward} />}
        {dorm.members.length < dorm.minMembers && (
          <Text numberOfLines={2} style={styles.needMore}>
            {t("dmxNeedMore")}
          </Text>
        )}
      </View>
      {season.ended && dorm.you.owner && (
        <Button label={t("dmxNewSeason")} loading={busy} onPress={onNewSeason} size="compact" style={styles.next} />
      )}
      {season.ended && !dorm.you.owner && <Note style={styles.wait}>{t("dmxNewSeasonWait")}</Note>}
    </DormNightPanel>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  kicker: { ...Type.microStrong, flex: 1, letterSpacing: 0.4, color: NightColor.muted },
  bar: { flexDirection: "row", alignItems: "center", gap: 12 },
  grow: { flex: 1 },
  count: { ...Type.captionStrong, color: NightColor.ink, fontVariant: ["tabular-nums"] },
  foot: { flexWrap: "wrap" },
  needMore: { ...Type.micro, flex: 1, minWidth: 140, color: NightColor.muted },
  next: { marginTop: 2 },
  wait: { textAlign: "center" },
});
