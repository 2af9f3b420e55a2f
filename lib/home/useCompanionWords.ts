import { morningLine } from "@/lib/companion/lines";
import { type DayPeriod, useRevozAddress } from "@/lib/companion/voice";
import { sleepStreakLength } from "@/lib/habits/streaks";
import { useApp } from "@/lib/night/app";
import { dayStamp } from "@/lib/time/dayKeys";

/** What the companion says on home: something about the night just slept, or hello. */
export function useCompanionWords(now: Date, period: DayPeriod): string {
  const { nights } = useApp();
  const voice = useRevozAddress();
  const line = period === "evening" ? null : morningLine(nights, now, sleepStreakLength(nights, dayStamp(now)));
  return line ? voice.line(line) : voice.say({ kind: "greeting" });
}
