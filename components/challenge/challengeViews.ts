import type { ComponentType } from "react";

import { LeaderboardBody } from "@/components/social/leaderboardBody";
import { BattleEvent } from "@/components/battle/battleEvent";
import type { TranslationKey } from "@/i18n/translate";
import type { RemoteResource } from "@/lib/app/remoteResource";
import { usePickedTab } from "@/lib/app/usePickedTab";
import type { Battle } from "@/lib/battle/types";
import { useFeatures } from "@/lib/features/features";
import type { IconName } from "@/ui/appIcon";

import { ClassicView } from "./classicView";
import { DormView } from "./dormView";

const VIEW_IDS = ["battle", "dorm", "classic", "board"] as const;

type ChallengeView = {
  id: (typeof VIEW_IDS)[number];
  icon: IconName;
  label: TranslationKey;
  /** The view is there only while this feature is on. */
  feature?: "battles" | "dorms";
  scrollsItself?: boolean;
  /** The screen holds the battles, so that they are there at once when their view is picked again. */
  Content: ComponentType<{ battles: RemoteResource<Battle[]> }>;
};

const CLASSIC: ChallengeView = { id: "classic", icon: "streak", label: "chtbClassic", Content: ClassicView };

/** In the order of their segments. */
// prettier-ignore
const VIEWS: readonly ChallengeView[] = [
  { id: "battle", icon: "battle", label: "chtbBattle", feature: "battles", Content: BattleEvent },
  { id: "dorm", icon: "dorm", label: "chtbDorm", feature: "dorms", Content: DormView },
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
