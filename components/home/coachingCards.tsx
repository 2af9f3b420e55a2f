import { AiCard } from "@/components/habits/aiCard";
import { CheckInCard } from "@/components/habits/checkInCard";
import { open } from "@/lib/app/navigation";
import type { HomeDay } from "@/lib/home/homeDay";
import { useAiCard } from "@/lib/home/useAiCard";
import { useSharePrompt } from "@/lib/home/useSharePrompt";

import { SharePrompt } from "./sharePrompt";

const openCheckIn = () => open("/check-in");
const openProfile = () => open("/ai-profile");

/** The assistant's card, and the two small ones that may follow it. */
export function CoachingCards({ day }: { day: HomeDay }) {
  const { content, recentNights, displacedCheckIn, answer } = useAiCard(day);
  const prompt = useSharePrompt(day.now);
  return (
    <>
      <AiCard
        content={content}
        onCheckIn={openCheckIn}
        onExperiment={answer}
        onOpenProfile={openProfile}
        onWhy={openProfile}
        recentNights={recentNights}
      />
      {displacedCheckIn && <CheckInCard compact onCheckIn={openCheckIn} questions={displacedCheckIn.questions} />}
      {prompt && <SharePrompt {...prompt} />}
    </>
  );
}
