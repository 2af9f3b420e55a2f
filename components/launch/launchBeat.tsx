import type { SharedValue } from "react-native-reanimated";

import type { LaunchStory } from "@/lib/launch/useLaunchStory";

import { BrandBeat } from "./brandBeat";
import { ChoiceBeat } from "./choiceBeat";
import { GoalBeat } from "./goalBeat";
import { HookBeat } from "./hookBeat";
import { NightBeat } from "./nightBeat";
import { PetBeat } from "./petBeat";
import { PlanBeat } from "./planBeat";

type LaunchBeatProps = { story: LaunchStory; sleepy: SharedValue<number> };

/** The beat at which the story stands. */
export function LaunchBeat({ story, sleepy }: LaunchBeatProps) {
  const { goal, pet, interacted } = story;
  const onTap = () => interacted("tap");
  switch (story.name) {
    case "brand":
      return <BrandBeat settled={story.opening} />;
    case "hook":
      return (
        <HookBeat
          sleepy={sleepy}
          holding={story.holding}
          onHold={story.hold}
          onTap={onTap}
          onFull={() => interacted("hold_full")}
        />
      );
    case "night":
      return <NightBeat />;
    case "goal":
      return <GoalBeat goal={goal} onPick={story.pickGoal} />;
    case "pet":
      return <PetBeat pet={pet} onPet={story.choosePet} onTap={onTap} onLevelUp={() => interacted("level_up")} />;
    case "plan":
      return <PlanBeat goal={goal} />;
    case "choice":
      return <ChoiceBeat goal={goal} pet={pet} onTap={onTap} onStart={story.finish} onReplay={story.restart} />;
  }
}
