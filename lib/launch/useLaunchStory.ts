import { useEffect, useRef, useState } from "react";

import { useAuth } from "@/lib/account/auth";
import { goBack } from "@/lib/app/navigation";
import { trackUsageEvent, type UsageEvent } from "@/lib/usage/usageEvents";

import { launchIntro } from "./launchIntro";
import { beatName, clampBeat, GOAL_ADVANCE_MS, LAST_BEAT, type LaunchGoal, type LaunchPet } from "./launchStory";

type StoryEvent = Extract<UsageEvent, { name: "launch_intro" }>;

function track(replay: boolean, event: Omit<StoryEvent, "name" | "replay">): void {
  void trackUsageEvent({ name: "launch_intro", replay: replay ? 1 : 0, ...event });
}

export type Interaction = "hold" | "hold_full" | "tap" | "pet_switch" | "level_up";

/** The story's position and picks. A replay saves nothing. */
export function useLaunchStory() {
  const { deletion } = useAuth();
  const [{ replay, firstPet }] = useState(() => {
    const { seen, choice } = launchIntro.getState();
    return { replay: seen || deletion.receipt?.phase === "done", firstPet: choice.pet ?? ("rudu" as const) };
  });
  const [{ beat, pass, holding }, setPlace] = useState({ beat: 0, pass: 0, holding: false });
  const [goal, setGoal] = useState<LaunchGoal | null>(null);
  const [pet, setPet] = useState<LaunchPet>(firstPet);
  const [finished, setFinished] = useState(false);
  const reported = useRef(new Set<string>());
  const name = beatName(beat);

  const goTo = (target: number) => setPlace((held) => ({ ...held, beat: clampBeat(target), holding: false }));
  /** A kind of interaction counts once for each beat and pass. */
  const interacted = (kind: Interaction) => {
    const key = `${pass} ${name} ${kind}`;
    if (reported.current.has(key)) return;
    reported.current.add(key);
    track(replay, { action: "interact", beat: name, kind });
  };

  useEffect(() => {
    track(replay, { action: "beat", beat: beatName(beat) });
  }, [beat, pass, replay]);

  useEffect(() => {
    if (name !== "goal" || !goal) return undefined;
    const timer = setTimeout(() => goTo(beat + 1), GOAL_ADVANCE_MS);
    return () => clearTimeout(timer);
  }, [name, beat, goal]);

  return {
    beat,
    name,
    pass,
    goal,
    pet,
    holding,
    /** The person has just come in from the splash. */
    opening: !replay && pass === 0,
    /** The first telling is over. */
    finished,
    interacted,
    next: () => goTo(beat + 1),
    skip() {
      track(replay, { action: "skip", beat: name });
      goTo(LAST_BEAT);
    },
    hold(started: boolean) {
      setPlace((held) => ({ ...held, holding: started }));
      if (started) interacted("hold");
    },
    pickGoal(picked: LaunchGoal) {
      setGoal(picked);
      if (!replay) void launchIntro.saveChoice({ goal: picked });
      track(replay, { action: "goal", goal: picked });
    },
    choosePet(chosen: LaunchPet) {
      if (chosen === pet) return;
      setPet(chosen);
      if (!replay) void launchIntro.saveChoice({ pet: chosen });
      interacted("pet_switch");
    },
    restart() {
      setGoal(null);
      setPlace({ beat: 0, pass: pass + 1, holding: false });
    },
    finish() {
      track(replay, { action: "choice" });
      if (replay) {
        goBack();
        return;
      }
      void launchIntro.markSeen();
      setFinished(true);
    },
  };
}

export type LaunchStory = ReturnType<typeof useLaunchStory>;
