/*
 * Shows the cards of the home screen with made-up content: check-in invitations, the share prompt
 * and one AiCard for each sample message. Their content comes in through props, so states that
 * take a user many nights to reach can be seen at once.
 */
import { AiCard } from "@/components/habits/aiCard";
import { CheckInInvitation, QuickCheckInInvitation } from "@/components/habits/checkInInvitation";
import { SharePrompt } from "@/components/home/sharePrompt";
import type { AiCardContent } from "@/lib/habits/aiCardTexts";

import { Exhibit } from "../exhibit";

const nothing = () => undefined;
/**
 * Spread over each AiCard, so one set of idle handlers serves whichever actions its kind of
 * content offers.
 */
const ACTIONS = { onCheckIn: nothing, onExperiment: nothing, onWhy: nothing, onOpenProfile: nothing };
const POKES = ["How did you sleep?"];

/**
 * The keys become the exhibit titles, in this order. The two experiments differ in their source:
 * one names an id, the other carries the text of a recipe.
 */
const MESSAGES: Record<string, AiCardContent> = {
  Experiment: { kind: "experiment", id: "phoneAway", night: 3 },
  "Recipe trial": { kind: "experiment", recipe: "Rain and slow breaths", night: 1 },
  Tip: { kind: "tip", id: "steady", basis: "nights" },
  "No night yet": { kind: "empty" },
};

/**
 * Three of five steps answered with a streak of 12 stands for half done; none answered with a
 * streak of 1 is the untouched state.
 */
export default function HomeCards() {
  return (
    <>
      <Exhibit row={false} title="Check-in: untouched, half done with a streak, quick">
        <CheckInInvitation answered={0} onCheckIn={nothing} pokes={POKES} steps={5} streak={1} />
        <CheckInInvitation answered={3} onCheckIn={nothing} pokes={POKES} steps={5} streak={12} />
        <QuickCheckInInvitation onCheckIn={nothing} />
      </Exhibit>
      <Exhibit row={false} title="Share prompt">
        <SharePrompt
          body="The best of your 24 scored nights. Share your best night?"
          onClose={nothing}
          onShare={nothing}
          title="A new personal best: 94"
        />
      </Exhibit>
      {Object.entries(MESSAGES).map(([title, content]) => (
        <Exhibit key={title} row={false} title={title}>
          <AiCard {...ACTIONS} content={content} recentNights={4} />
        </Exhibit>
      ))}
    </>
  );
}
