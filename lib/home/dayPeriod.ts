import type { DayPeriod } from "@/lib/companion/voice";

/** The small hours belong to the evening before. */
export function dayPeriod(now: Date): DayPeriod {
  const hour = now.getHours();
  if (hour < 5 || hour >= 18) return "evening";
  return hour < 12 ? "morning" : "afternoon";
}
