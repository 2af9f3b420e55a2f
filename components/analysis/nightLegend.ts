import type { TranslationKey } from "@/i18n/translate";
import type { Stage } from "@/lib/analysis/stages";
import type { SleepEventKind } from "@/lib/night/types";

export const STAGE_COLORS: Record<Stage, string> = {
  awake: "#F6C453",
  rem: "#B79BC9",
  light: "#7A9BFF",
  deep: "#4B3BB8",
};

export const STAGE_LABELS: Record<Stage, TranslationKey> = {
  awake: "reportStageAwake",
  rem: "reportStageRem",
  light: "reportStageLight",
  deep: "reportStageDeep",
};

export const EVENT_COLORS: Record<SleepEventKind, string> = {
  snore: "#D2557A",
  movement: "#635D6B",
  talk: "#F08BD1",
  cough: "#E8A04C",
  noise: "#5FB3B3",
  breath_irregular: "#6FA8FF",
};

export const EVENT_LABELS: Record<SleepEventKind, TranslationKey> = {
  snore: "reportEventSnore",
  movement: "reportEventMovement",
  talk: "reportEventTalk",
  cough: "reportEventCough",
  noise: "reportEventNoise",
  breath_irregular: "reportEventBreath",
};

export const SPLIT_COLORS = {
  latency: "#C9B6DA",
  asleep: "#7A6CF0",
  unobserved: "rgba(138,130,156,0.45)",
  awake: STAGE_COLORS.awake,
};
