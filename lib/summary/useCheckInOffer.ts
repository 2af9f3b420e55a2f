import { useCheckInToday } from "@/lib/habits/useCheckInToday";
import { useToday } from "@/lib/time/useToday";

/** Whether to invite to this morning's check-in: it is still to do, and the user wants to be asked. */
export function useCheckInOffer(): boolean {
  return useCheckInToday(useToday())?.compact === false;
}
