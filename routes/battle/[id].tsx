import { useLocalSearchParams } from "expo-router";

import { BattleDeck } from "@/components/battle/battleDeck";
import { BattleProblem } from "@/components/battle/battleProblem";
import { BATTLE_KEYS_WIDTH, BattleKeys } from "@/components/battle/battleKeys";
import { RulesCard } from "@/components/battle/rulesCard";
import { IpShowcase } from "@/components/companion/polaroidStack";
import { useI18n } from "@/i18n/language";
import { isCancelled } from "@/lib/battle/rules";
import { useBattle } from "@/lib/battle/useBattle";
import { Appear } from "@/ui/appear";
import { Loading } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { Spacing } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function BattleScreen() {
  const { t } = useI18n();
  const { id = "" } = useLocalSearchParams<{ id?: string }>();
  const view = useBattle(id);
  const { battle, loading } = view;
  const cancelled = isCancelled(battle);

  return (
    <Page
      margin={Spacing.three}
      right={battle && !cancelled && <BattleKeys id={id} />}
      sideWidth={BATTLE_KEYS_WIDTH}
      title={t("battleTitle")}
    >
      {battle ? (
        <>
          <Appear index={0}>
            <BattleDeck battle={battle} view={view} />
          </Appear>
          <Appear index={1}>
            <IpShowcase />
          </Appear>
          {!cancelled && (
            <Appear index={2}>
              <RulesCard battle={battle} />
            </Appear>
          )}
        </>
      ) : loading ? (
        <Loading message={t("battleLoading")} />
      ) : (
        <BattleProblem view={view} />
      )}
    </Page>
  );
}
