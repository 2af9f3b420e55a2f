import type { TranslationKey } from "@/i18n/translate";
import { clamp } from "@/lib/numbers/clamp";

/** The story's beats in order; a length of 0 waits for the user. */
export const LAUNCH_BEATS = ["brand", "hook", "night", "goal", "pet", "plan", "choice"] as const;
export const BEAT_DURATIONS = [3600, 6000, 6500, 0, 7000, 6000, 0] as const;
export const LAST_BEAT = LAUNCH_BEATS.length - 1;
/** From a goal's pick to the pet beat. */
export const GOAL_ADVANCE_MS = 800;

const GOAL_BEAT = LAUNCH_BEATS.indexOf("goal");

export type BeatName = (typeof LAUNCH_BEATS)[number];

export function clampBeat(beat: number): number {
  return Number.isFinite(beat) ? clamp(Math.trunc(beat), 0, LAST_BEAT) : 0;
}

export function beatDuration(beat: number): number {
  return BEAT_DURATIONS[clampBeat(beat)] ?? 0;
}

export function beatName(beat: number): BeatName {
  return LAUNCH_BEATS[clampBeat(beat)] ?? "brand";
}

export const showsContinue = (beat: number) => beatDuration(beat) > 0;
export const showsSkip = (beat: number) => clampBeat(beat) < LAST_BEAT;
export const showsChrome = (beat: number) => clampBeat(beat) > 0;

/** Times one beat; every change gives a new clock. `since` is null while it is paused. */
export type LaunchClock = { beat: number; banked: number; since: number | null };

export function startClock(beat: number, now: number): LaunchClock {
  return { beat: clampBeat(beat), banked: 0, since: now };
}

export function pauseClock(clock: LaunchClock, now: number): LaunchClock {
  return clock.since === null ? clock : { ...clock, banked: clockElapsed(clock, now), since: null };
}

export function resumeClock(clock: LaunchClock, now: number): LaunchClock {
  return clock.since === null ? { ...clock, since: now } : clock;
}

export function clockElapsed({ banked, since }: LaunchClock, now: number): number {
  return since === null ? banked : banked + Math.max(0, now - since);
}

/** Null for a beat that waits for the user. */
export function clockRemaining(clock: LaunchClock, now: number): number | null {
  const duration = beatDuration(clock.beat);
  return duration === 0 ? null : Math.max(0, duration - clockElapsed(clock, now));
}

export function clockProgress(clock: LaunchClock, now: number): number {
  const duration = beatDuration(clock.beat);
  return duration === 0 ? 0 : Math.min(1, clockElapsed(clock, now) / duration);
}

/** How full a segment of the progress bar is; null follows the beat's clock. */
export function segmentFill(index: number, beat: number, goalChosen: boolean): number | null {
  const current = clampBeat(beat);
  if (index !== current) return index < current ? 1 : 0;
  if (beatDuration(current) > 0) return null;
  return current === LAST_BEAT || goalChosen ? 1 : 0.45;
}

export const LAUNCH_GOALS = ["energy", "fast", "quiet", "regular"] as const;
export type LaunchGoal = (typeof LAUNCH_GOALS)[number];
export const DEFAULT_GOAL: LaunchGoal = "fast";

export const LAUNCH_PETS = ["rudu", "radad"] as const;
export type LaunchPet = (typeof LAUNCH_PETS)[number];

export const isLaunchGoal = (value: unknown): value is LaunchGoal => LAUNCH_GOALS.some((goal) => goal === value);
export const isLaunchPet = (value: unknown): value is LaunchPet => LAUNCH_PETS.some((pet) => pet === value);

/** `when` is a minute of the day, or a word. */
export type GoalPlanStep = { when: number | "allNight" | "nightly"; text: TranslationKey };

/** `glow` is the sky's glow that belongs to the goal. */
export type GoalPlan = { label: TranslationKey; glow: number; steps: readonly GoalPlanStep[] };

const at = (hour: number, minute: number) => hour * 60 + minute;

export const GOAL_PLANS: Record<LaunchGoal, GoalPlan> = {
  energy: {
    label: "lfxGoalEnergy",
    glow: 0,
    steps: [
      { when: at(7, 0), text: "lfxStepWake" },
      { when: at(22, 30), text: "lfxStepPhone" },
      { when: at(7, 20), text: "lfxStepWalk" },
    ],
  },
  fast: {
    label: "lfxGoalFast",
    glow: 1,
    steps: [
      { when: at(22, 30), text: "lfxStepPhone" },
      { when: at(22, 50), text: "lfxStepBreath" },
      { when: at(23, 0), text: "lfxStepRain" },
    ],
  },
  quiet: {
    label: "lfxGoalQuiet",
    glow: 2,
    steps: [
      { when: at(20, 0), text: "lfxStepAlcohol" },
      { when: at(22, 40), text: "lfxStepSide" },
      { when: "allNight", text: "lfxStepSnoreLog" },
    ],
  },
  regular: {
    label: "lfxGoalRegular",
    glow: 3,
    steps: [
      { when: at(23, 0), text: "lfxStepBedtime" },
      { when: at(7, 0), text: "lfxStepWeekend" },
      { when: "nightly", text: "lfxStepStreak" },
    ],
  },
};

export function planFor(goal: unknown): GoalPlan {
  return GOAL_PLANS[isLaunchGoal(goal) ? goal : DEFAULT_GOAL];
}

export function glowIndex(beat: number, goal: LaunchGoal | null): number {
  return clampBeat(beat) < GOAL_BEAT || goal === null ? 1 : GOAL_PLANS[goal].glow;
}
