import { useLocalSearchParams } from "expo-router";
import { StatusBar } from "expo-status-bar";

import { AwaitedNight } from "@/components/summary/awaitedNight";
import { Brief } from "@/components/summary/brief";
import { SummaryHeader } from "@/components/summary/summaryHeader";
import { WakeScene } from "@/components/summary/wakeScene";
import { useNightSummary } from "@/lib/summary/useNightSummary";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function NightSummaryScreen() {
  const { id, wake } = useLocalSearchParams<{ id?: string; wake?: string }>();
  const { night, nights, scene } = useNightSummary(id);
  return (
    <>
      <StatusBar style="light" />
      {night ? (
        <WakeScene {...scene} header={<SummaryHeader />} wake={wake === "1"}>
          <Brief night={night} nights={nights} />
        </WakeScene>
      ) : (
        <AwaitedNight />
      )}
    </>
  );
}
