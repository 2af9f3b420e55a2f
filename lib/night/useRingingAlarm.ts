import { useEffect, useEffectEvent } from "react";

import { useConnectivity } from "@/lib/app/connectivity";
import { useWayToNight } from "@/lib/app/navigation";
import { ALARM_RINGS_MS } from "@/lib/engine/wakeAlarm";
import { dismissDayDialogs } from "@/ui/dialogQueue";

import { useApp } from "./app";

/** Whether tonight's alarm has rung already; the sleep screen alone ends it. */
export function useAlarmHasRung(): () => boolean {
  const { isRecording, session } = useApp();
  return () => isRecording && Date.parse(session?.alarmAt ?? "") <= Date.now();
}

/** Whoever takes the phone while the alarm rings finds the button that ends it, whatever was open before. */
export function useRingingAlarm(enabled: boolean): void {
  const { active } = useConnectivity();
  const { isRecording, session } = useApp();
  const ringsAt = Date.parse((isRecording && session?.alarmAt) || "");
  const showNight = useWayToNight();
  const clearTheWay = useEffectEvent(() => {
    dismissDayDialogs();
    showNight();
  });

  useEffect(() => {
    const wait = ringsAt - Date.now();
    if (!enabled || !active || !(wait > -ALARM_RINGS_MS)) return undefined;
    const timer = setTimeout(() => clearTheWay(), Math.max(0, wait));
    return () => clearTimeout(timer);
  }, [enabled, active, ringsAt]);

  // A night can begin by itself, when the sound that leads into sleep has ended.
  useEffect(() => {
    if (isRecording) dismissDayDialogs();
  }, [isRecording]);
}
