import { useState } from "react";

import { AiScan, FLAT_BARS } from "@/components/analysis/aiScan";
import { DeepReadingCard } from "@/components/analysis/deepReadingCard";
import { InsightRow } from "@/components/analysis/insightRow";
import { ZevivuAiSection } from "@/components/analysis/zevivuAiSection";
import { deepReading } from "@/lib/analysis/deepReading";
import { NIGHT_NAMES, nightHistory } from "@/testing/sampleNights";
import { AuthProvider } from "@/lib/account/authProvider";
import { ProfileProvider } from "@/lib/account/profile";
import { ConnectivityProvider } from "@/lib/app/connectivity";
import { ChallengeDataProvider } from "@/lib/challenge/challengeData";
import { AppProvider } from "@/lib/night/app";
import { Button } from "@/ui/button";

import { Exhibit } from "../exhibit";

const told = NIGHT_NAMES.map((name) => ({ name, nights: nightHistory(new Date(), 9, name) }));
const stay = () => undefined;

/** What the companion says of every kind of night. */
export default function ReportReading() {
  const [scans, setScans] = useState(0);
  return (
    <ConnectivityProvider>
      <AuthProvider>
        <ChallengeDataProvider>
          <AppProvider>
            <ProfileProvider>
              <Exhibit title="Scanning" surface="night" row={false}>
                <AiScan key={scans} buddyId="rudu" bars={FLAT_BARS} basis={7} onDone={stay} />
                <Button size="compact" surface="night" label="Again" onPress={() => setScans(scans + 1)} />
              </Exhibit>
              <Exhibit title="The three tones" surface="night" row={false}>
                <InsightRow tone="watch" title="Snoring" body="About 42 min of snoring in total." />
                <InsightRow tone="info" title="Sleep goal" body="0h 53m short of your 8 h goal." />
                <InsightRow tone="good" title="Sleep efficiency" body="96% of your time in bed was sleep." />
              </Exhibit>
              {told.map(({ name, nights: [night, ...earlier] }) =>
                night ? (
                  <Exhibit key={name} title={`Reading: ${name}`} surface="night" row={false}>
                    <ZevivuAiSection night={night} nights={[night, ...earlier]} go={stay} />
                  </Exhibit>
                ) : null,
              )}
              {told.map(({ name, nights: [night, ...earlier] }) =>
                night ? (
                  <Exhibit key={name} title={`Deep reading: ${name}`} surface="day" row={false}>
                    <DeepReadingCard
                      night={night}
                      reading={deepReading(night, [night, ...earlier], null)}
                      buddyId="radad"
                    />
                  </Exhibit>
                ) : null,
              )}
            </ProfileProvider>
          </AppProvider>
        </ChallengeDataProvider>
      </AuthProvider>
    </ConnectivityProvider>
  );
}
