import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";
import { useRemindedBedtime } from "@/lib/plan/useBedtime";

const SHORTEST_LEAD_MIN = -30;

/** Tonight's two times as minutes of the day; null unless the user is reminded of a bedtime. */
export function useWindDown(): { start: number; bedtime: number } | null {
  const { items } = useBedtimePlan().effective.plan;
  const bedtime = useRemindedBedtime();
  if (bedtime === null) return null;
  return { bedtime, start: bedtime + Math.min(SHORTEST_LEAD_MIN, ...items.map(({ offset }) => offset)) };
}
