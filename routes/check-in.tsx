import { CheckInDone } from "@/components/habits/checkInDone";
import { CheckInFrame } from "@/components/habits/checkInFrame";
import { CheckInQuestions } from "@/components/habits/checkInQuestions";
import { useCheckIn } from "@/lib/habits/useCheckIn";

export default function CheckInScreen() {
  const checkIn = useCheckIn();
  return (
    <CheckInFrame checkIn={checkIn}>
      {checkIn.done ? <CheckInDone checkIn={checkIn} /> : <CheckInQuestions checkIn={checkIn} />}
    </CheckInFrame>
  );
}
