import type { ComponentType } from "react";

import { LeaderboardBody } from "@/components/social/leaderboardBody";
import type { TranslationKey } from "@/i18n/translate";
import { usePickedTab } from "@/lib/app/usePickedTab";
import { useFeatures } from "@/lib/features/features";
import type { IconName } from "@/ui/appIcon";

import { ClassicView } from "./classicView";

const VIEW_IDS = ["battle", "dorm", "classic", "board"] as const;

type ChallengeView = {
  id: (typeof VIEW_IDS)[number];
  icon: IconName;
  label: TranslationKey;
  /** The view is there only while this feature is on. */
  feature?: "battles" | "dorms";
  scrollsItself?: boolean;
  Content: ComponentType;
};

const CLASSIC: ChallengeView = { id: "classic", icon: "streak", label: "chtbClassic", Content: ClassicView };

/** In the order of their segments. */
// prettier-ignore
const VIEWS: readonly ChallengeView[] = [
  CLASSIC,
  { id: "board", icon: "board", label: "chtbBoard", scrollsItself: true, Content: LeaderboardBody },
];

/** A view whose feature is off gives way to the first one, and comes back with its feature. */
export function useChallengeViews(asked: string | undefined) {
  const features = useFeatures();
  const [wanted, pick] = usePickedTab(VIEW_IDS.find((id) => id === asked));
  const views = VIEWS.filter(({ feature }) => !feature || features[feature]);
  return { views, shown: views.find(({ id }) => id === wanted) ?? views[0] ?? CLASSIC, pick };
}
