import { useState } from "react";

import { usePlanTask } from "@/components/habits/usePlanTask";
import { useI18n } from "@/i18n/language";
import { type Href, open } from "@/lib/app/navigation";
import { EXPERIMENT_NIGHTS } from "@/lib/habits/experiments";
import { EXPERIMENT_TASK } from "@/lib/habits/experimentTask";
import { EXPERIMENT_LABELS } from "@/lib/habits/habitLabels";
import { KNOWLEDGE_MAX } from "@/lib/habits/signals";
import { EXPERIMENT_CARDS } from "@/lib/insights/experimentCards";
import type { Assistant } from "@/lib/insights/useAssistant";
import { buddyPose } from "@/ui/brand";

import { CrowdTiles } from "./crowdTiles";
import { ExperimentDeck } from "./experimentDeck";
import { FoundDeck } from "./foundDeck";
import { type HintItem, HintRail } from "./hintRail";
import { HintSheet } from "./hintSheet";

const TITLES = { found: "aipxFoundTitle", experiments: "aipx2ExpTitle", crowd: "aiCrowdTitle" } as const;

type HintId = keyof typeof TITLES;

/** Three cards, each of which opens its deck in a sheet. */
export function AssistantHints({ assistant: { chat, found, experiments, crowd } }: { assistant: Assistant }) {
  const { t } = useI18n();
  // Closing keeps the id, so that the deck stays while the sheet hides.
  const [hint, setHint] = useState<{ id: HintId; open: boolean }>({ id: "found", open: false });
  const close = () => setHint((shown) => ({ ...shown, open: false }));
  const leaveTo = (target: Href) => {
    close();
    open(target);
  };
  const planTask = usePlanTask("light", leaveTo);

  const { active, progress, suggestions } = experiments;
  const featured = active?.id ?? suggestions[0];
  const night = progress && t("aipx2ExpNight", { value0: progress.night, value1: EXPERIMENT_NIGHTS });
  const { data: population, error: crowdError } = crowd.population;
  const everyone = population
    ? t("aip3HintCrowd", { value0: population.people, count: population.people })
    : t(crowdError ?? "loadingLabel");
  const hints: HintItem<HintId>[] = [
    {
      id: "found",
      title: t(TITLES.found),
      lead: t("homeAiKnows", { value0: found.level, value1: KNOWLEDGE_MAX }),
      progress: found.level / KNOWLEDGE_MAX,
      art: buddyPose("sleeping", chat.buddyId).source,
    },
    {
      id: "experiments",
      title: t(TITLES.experiments),
      lead: featured
        ? `${EXPERIMENT_CARDS[featured].emoji} ${night ?? t(EXPERIMENT_LABELS[featured].title)}`
        : t("aipx2ExpSub"),
      progress: progress ? progress.night / EXPERIMENT_NIGHTS : undefined,
      art: buddyPose("ready", chat.buddyId).source,
      extra: featured && planTask(featured),
    },
    {
      id: "crowd",
      title: t(TITLES.crowd),
      lead: crowd.signedIn ? everyone : t("aip3HintSignIn"),
      art: buddyPose("trophy", chat.buddyId).source,
    },
  ];

  return (
    <>
      <HintRail hints={hints} onOpen={(id) => setHint({ id, open: true })} />
      <HintSheet onClose={close} title={t(TITLES[hint.id])} visible={hint.open}>
        {hint.id === "found" && <FoundDeck {...found} />}
        {hint.id === "experiments" && (
          <ExperimentDeck
            {...experiments}
            onMakeRecipe={(id) => leaveTo({ pathname: "/recipe-editor", params: { step: EXPERIMENT_TASK[id] } })}
            renderTask={planTask}
          />
        )}
        {hint.id === "crowd" && <CrowdTiles {...crowd} />}
      </HintSheet>
    </>
  );
}
