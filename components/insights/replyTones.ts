import { useAppearance } from "@/ui/theme";
import { HomeInk, NightColor } from "@/ui/tones";

import { DELTA_COLORS } from "./deltaColors";

const TONES = {
  light: {
    warning: { ink: "#B03A63", fill: "#FBE4EC" },
    success: { ink: "#24774F", fill: "#E1F4EA" },
    neutral: { ink: HomeInk.brand, fill: "#F4F0F8" },
  },
  dark: {
    warning: { ink: DELTA_COLORS.dark.down, fill: "rgba(242,139,168,0.16)" },
    success: { ink: DELTA_COLORS.dark.up, fill: "rgba(127,211,168,0.16)" },
    neutral: { ink: NightColor.accent, fill: NightColor.cardLine },
  },
} as const;

export type ReplyTone = keyof typeof TONES.light;

export function useReplyTones() {
  return TONES[useAppearance().scheme];
}
