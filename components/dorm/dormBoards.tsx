import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import { goHome } from "@/lib/app/navigation";
import { defaultDormTab, DORM_TABS } from "@/lib/dorm/boardRules";
import type { Dorm } from "@/lib/dorm/types";
import type { DormHomeState } from "@/lib/dorm/useDormHome";
import { Button } from "@/ui/button";
import { SegmentedTabs } from "@/ui/segmentedTabs";

import { DormCard, DormHeading, DormSkeleton } from "./dormKit";
import { Fade } from "./fade";
import { MorningResults } from "./morningResults";
import { TonightPanel } from "./tonightPanel";
import { WeeklyRanking } from "./weeklyRanking";

/** Tonight, the morning or the week; the hour decides which comes first. */
export function DormBoards({ dorm, home }: { dorm: Dorm; home: DormHomeState }) {
  const { t } = useI18n();
  const { online } = useConnectivity();
  const [tab, setTab] = useState(() => defaultDormTab(new Date().getHours()));
  const { data, error, refresh } = home.boards;
  const tabs = DORM_TABS.map((value) => ({ value, label: t(`dmx2Tab_${value}`) }));
  return (
    <>
      <SegmentedTabs height={36} onChange={setTab} options={tabs} value={tab} />
      {data && (
        <Fade key={tab} ms={180}>
          {tab === "tonight" && (
            <TonightPanel
              busy={home.running === "ready"}
              dorm={dorm}
              onReady={home.setReady}
              onStartTracking={goHome}
              rows={home.tonight}
            />
          )}
          {tab === "morning" && <MorningResults dorm={dorm} {...data.morning} />}
          {tab === "week" && (
            <WeeklyRanking
              dorm={dorm}
              history={data.history}
              lastWeek={data.lastWeek}
              minNights={data.rules.minNights}
              week={data.week}
            />
          )}
        </Fade>
      )}
      {!data && error && (
        <DormCard>
          <DormHeading meta={t(online ? error : "dmx2OfflineFirst")} title={t(`dmx2Tab_${tab}`)} />
          <Button label={t("dmxRetry")} onPress={refresh} size="compact" variant="secondary" />
        </DormCard>
      )}
      {!data && !error && (
        <DormCard>
          <DormSkeleton rows={Math.min(4, dorm.members.length + 1)} />
        </DormCard>
      )}
    </>
  );
}
