import { BottomNavigation, type Insets, navigationLayout, NavigationRail } from "@/lib/app/navigationLayout";

export const HOME_COACH_STEPS = [
  { id: "welcome", title: "coachWelcomeTitle", body: "coachWelcomeBody" },
  { id: "night", title: "coachNightTitle", body: "coachNightBody" },
  { id: "announce", title: "coachAnnounceTitle", body: "coachAnnounceBody" },
  { id: "challenge", title: "coachChallengeTitle", body: "coachChallengeBody" },
  { id: "community", title: "coachCommunityTitle", body: "coachCommunityBody" },
  { id: "profile", title: "coachProfileTitle", body: "coachProfileBody" },
  { id: "sleep", title: "coachSleepTitle", body: "coachSleepBody" },
] as const;

type CoachStepId = (typeof HOME_COACH_STEPS)[number]["id"];

/** In window coordinates. */
export type CoachSpot = { x: number; y: number; width: number; height: number };
type WindowSize = { width: number; height: number };

const TAB_POSITIONS: Partial<Record<CoachStepId, number>> = { challenge: 1, community: 2, profile: 3 };
const TAB_SPOT = 52;
const CARD_GAP = 14;
const CARD_MARGIN = 8;

export function tabSpotlight(step: CoachStepId, { width, height }: WindowSize, insets: Insets): CoachSpot | null {
  const position = TAB_POSITIONS[step];
  if (position === undefined) return null;
  const around = (x: number, y: number) => ({
    x: x - TAB_SPOT / 2,
    y: y - TAB_SPOT / 2,
    width: TAB_SPOT,
    height: TAB_SPOT,
  });
  const { rail, railRect, frameLeft, frameWidth } = navigationLayout(width, height, insets);
  if (rail) {
    const { padding, itemHeight } = NavigationRail;
    return around(railRect.x + railRect.width / 2, railRect.y + padding + (position + 0.5) * itemHeight);
  }
  const margin = BottomNavigation.horizontalPadding;
  const itemWidth = (frameWidth - 2 * margin) / NavigationRail.itemCount;
  const barMiddle = height - Math.max(0, insets.bottom ?? 0) - BottomNavigation.height / 2;
  return around(frameLeft + margin + (position + 0.5) * itemWidth, barMiddle);
}

/** Below the spotlight where there is room, else above it; without one, in the middle. */
export function coachCardTop(spot: CoachSpot | null, card: number, window: number, { top = 0, bottom = 0 }: Insets) {
  if (!spot) return Math.max(top + 24, (window - card) / 2);
  const below = spot.y + spot.height + CARD_GAP;
  const wanted = below + card > window - bottom - CARD_MARGIN ? spot.y - CARD_GAP - card : below;
  return Math.max(top + CARD_MARGIN, Math.min(wanted, window - card - CARD_MARGIN));
}
