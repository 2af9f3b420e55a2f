import { useRevozAddress } from "@/lib/companion/voice";
import { answeredSteps } from "@/lib/habits/checkIn";
import { checkInStreak } from "@/lib/habits/streaks";
import { useHomeHabits } from "@/lib/habits/useHabits";
import { useToday } from "@/lib/time/useToday";

import { CheckInInvitation, QuickCheckInInvitation } from "./checkInInvitation";

/** The rating and the energy stand around the day's questions. */
const FIXED_STEPS = 2;

type CheckInCardProps = { questions?: number; compact?: boolean; onCheckIn(): void };

/** Invites to today's check-in, and shows how far it has come. */
export function CheckInCard({ questions = 0, compact, onCheckIn }: CheckInCardProps) {
  const { log } = useHomeHabits();
  const { pokes } = useRevozAddress();
  const today = useToday();
  if (compact) return <QuickCheckInInvitation onCheckIn={onCheckIn} />;
  const steps = questions + FIXED_STEPS;
  return (
    <CheckInInvitation
      answered={answeredSteps(log?.days[today], steps)}
      onCheckIn={onCheckIn}
      pokes={pokes()}
      steps={steps}
      streak={log ? checkInStreak(log, today) : 0}
    />
  );
}
