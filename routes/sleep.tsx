import { NightProgress } from "@/components/night/nightProgress";
import { SleepAction } from "@/components/night/sleepAction";
import { SleepFooter } from "@/components/night/sleepFooter";
import { SleepHeader } from "@/components/night/sleepHeader";
import { SleepIntro } from "@/components/night/sleepIntro";
import { SleepStage } from "@/components/night/sleepStage";
import { SleepingCompanion } from "@/components/night/sleepingCompanion";
import { useSleepScreen } from "@/components/night/useSleepScreen";
import { WakeAlarm } from "@/components/night/wakeAlarm";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function SleepScreen() {
  const sleep = useSleepScreen();
  const { asleep, session, othersNight } = sleep;
  return (
    <SleepStage
      action={<SleepAction sleep={sleep} />}
      asleep={asleep}
      dimDuration={sleep.dimDuration}
      entering={sleep.entering}
      onEntered={sleep.entered}
    >
      <SleepHeader asleep={asleep} plan={sleep.plan} />
      <SleepIntro
        asleep={asleep}
        bedtime={sleep.bedtime}
        othersNight={othersNight}
        settling={sleep.settling}
        startedAt={session?.startedAt}
      />
      <SleepingCompanion asleep={asleep} />
      {asleep ? (
        !othersNight && <NightProgress session={session} />
      ) : (
        <WakeAlarm alarm={sleep.alarm} disabled={sleep.alarmFixed} onChange={sleep.setAlarm} />
      )}
      <SleepFooter sleep={sleep} />
    </SleepStage>
  );
}
