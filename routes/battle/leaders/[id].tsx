import { useLocalSearchParams } from "expo-router";

import { LeaderBoard } from "@/components/battle/leaderBoard";
import { OwnRankBar } from "@/components/battle/ownRankBar";
import { useI18n } from "@/i18n/language";
import { isCancelled, LEADERS_SHOWN } from "@/lib/battle/rules";
import { useBattle } from "@/lib/battle/useBattle";
import { Page } from "@/ui/page";
import { Note } from "@/ui/text";
import { Spacing } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function BattleLeadersScreen() {
  const { t, formatNumber } = useI18n();
  const { id = "" } = useLocalSearchParams<{ id?: string }>();
  const view = useBattle(id);
  const { battle } = view;
  const spots = battle && !isCancelled(battle) ? battle.rewardSpots : 0;

  return (
    <Page
      contentStyle={{ paddingBottom: 12 }}
      gap={12}
      margin={Spacing.three}
      scroll={false}
      title={t("battleLeaders")}
    >
      <Note>
        {t("bdxLeadersTop", { value0: LEADERS_SHOWN })}
        {spots > 0 && ` · ${t("bdxFactTop", { value0: formatNumber(spots) })}`}
      </Note>
      <LeaderBoard view={view} />
      {view.entry?.joined && <OwnRankBar entry={view.entry} />}
    </Page>
  );
}
