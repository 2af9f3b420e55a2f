import { useEffect, useEffectEvent } from "react";

import { useSoundState } from "@/lib/sound/soundState";
import { soundStep } from "@/lib/sound/windDown";

import { answeredBeforeSleep } from "./askBeforeSleep";

/**
 * Only a night has an alarm, so one that comes before the end of the sound that leads into sleep can't wait for that end:
 * the night begins at once. Nor can it wait for a timer, which a locked phone stops.
 */
export function useNightForEarlyAlarm(nightFollows: boolean, alarm: Date, begin: () => void): void {
  const { startedAt, totalMs } = useSoundState(soundStep);
  const comesFirst = nightFollows && alarm.getTime() < startedAt + totalMs;
  const beginNow = useEffectEvent(begin);

  useEffect(() => {
    if (!comesFirst) return undefined;
    let wanted = true;
    // Android refuses the night its microphone while another question is open.
    void answeredBeforeSleep().then(() => wanted && beginNow());
    return () => void (wanted = false);
  }, [comesFirst]);
}
