import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useDormPresence, withdrawDormPresence } from "@/lib/dorm/presence";
import { useApp } from "@/lib/night/app";
import { endsTooShort, useConfirmSleepEnd } from "@/lib/night/sleepEnd";
import { useSleepEntry } from "@/lib/night/sleepEntry";
import type { ActiveSleepSession } from "@/lib/night/types";
import { useNightForEarlyAlarm } from "@/lib/night/useNightForEarlyAlarm";
import { useHelpDue, useHelpNoise } from "@/lib/night/useHelpNoise";
import { useWakeAlarm } from "@/lib/night/useWakeAlarm";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";
import { announce } from "@/ui/announce";

/** "morph" while a night is being started, "check" for the moment in which it has begun. */
export type StartPhase = "button" | "morph" | "check";

type EndingNight = { session: ActiveSleepSession | null; othersNight: boolean };

/** The sleep screen, from choosing the alarm to the end of the night. */
export function useSleepScreen() {
  const { t } = useI18n();
  const { isRecording, session, busy, savePending, error, othersNightRunning, start, stop } = useApp();
  const token = useSignedIn()?.token;
  const { plan } = useBedtimePlan().effective;
  const { alarm, setAlarm, bedtime } = useWakeAlarm();
  const [startRequested, setStartRequested] = useState(false);
  const [entering, setEntering] = useState(false);
  /** The night that was just ended stays on the screen until home takes its place. */
  const [ending, setEnding] = useState<EndingNight | null>(null);
  useFocusEffect(useCallback(() => () => setEnding(null), []));

  // A night that couldn't start leaves everything to be chosen anew.
  if (startRequested && error && !busy) setStartRequested(false);

  let phase: StartPhase = "button";
  if (startRequested && isRecording) phase = "check";
  else if (startRequested && busy && !savePending) phase = "morph";

  const night = isRecording ? session : null;
  const shown = ending ?? { session: night, othersNight: othersNightRunning };
  const { settling, dimDuration } = useSleepEntry(night);
  const ownNight = othersNightRunning ? null : night;
  useDormPresence(ownNight);

  const startNight = useCallback(() => {
    setStartRequested(true);
    void start(alarm);
  }, [start, alarm]);
  const help = useHelpNoise(plan.sound, { isRecording, busy, savePending }, startNight);
  useNightForEarlyAlarm(help.autoStart && !isRecording, alarm, startNight);
  const stillAwake = useHelpDue(shown.session?.startedAt);

  const endNight = async () => {
    const dropped = endsTooShort(ownNight?.startedAt);
    setEnding(shown);
    const stopped = await stop();
    if (!stopped) setEnding(null);
    if (stopped && dropped && token && ownNight) withdrawDormPresence(token, ownNight.id);
    return stopped;
  };

  const asleep = shown.session !== null && phase !== "check";
  return {
    asleep,
    session: shown.session,
    /** Another account's night runs: it can be ended here, and nothing else is said of it. */
    othersNight: shown.othersNight,
    busy: busy || ending !== null,
    error,
    savePending,
    settling,
    dimDuration,
    plan,
    alarm,
    setAlarm,
    alarmFixed: busy || startRequested,
    bedtime,
    phase,
    /** Starts the night, or stores the one that couldn't be stored. */
    press() {
      if (!savePending) return startNight();
      setStartRequested(false);
      void stop();
    },
    /** The recording has begun: night falls on the screen. */
    begun() {
      setStartRequested(false);
      setEntering(true);
      announce(t("slxStarted"));
    },
    entering,
    entered: () => setEntering(false),
    end: useConfirmSleepEnd(night?.id, busy || settling, endNight, night?.startedAt, {
      othersNight: othersNightRunning,
      alarmAt: night?.alarmAt,
    }),
    help,
    helpOffered: asleep ? stillAwake && !settling : !startRequested && !savePending,
  };
}

export type SleepScreenState = ReturnType<typeof useSleepScreen>;
