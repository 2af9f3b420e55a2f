import { createContext, useContext } from "react";

export type LongTone = {
  /** The night look. Blocks that draw differently in it test this, never the colours. */
  revoz: boolean;
  page: string;
  card: string;
  cardLine: string;
  ink: string;
  muted: string;
  accent: string;
  accentSoft: string;
  track: string;
  stripe: string;
  /** From top to bottom; the last is the page's colour. */
  hero: readonly [string, string, string];
  watermark: string;
  logo: string;
  number: string;
  good: string;
  watch: string;
  scene: Record<"glow" | "ring" | "moon" | "star" | "cloud" | "cloudBack" | "cloudFade", string>;
};

/** The same in every tone. */
export const LongColor = {
  white: "#FFFFFF",
  starlight: "#FFE9A8",
  amber: "#E0A21B",
  nightChip: "rgba(21,15,40,0.55)",
  dayChip: "rgba(255,255,255,0.9)",
  strip: "rgba(255,233,168,0.55)",
  periodBar: "rgba(255,233,168,0.7)",
  nightTrendBar: "rgba(198,176,250,0.45)",
  dayTrendBar: "#D9CCFA",
  unobserved: "rgba(138,130,156,0.5)",
  bubble: "#FFF8EC",
  bubbleInk: "#2E2445",
} as const;

export const FREE_TONE: LongTone = {
  revoz: false,
  page: "#F2EFF7",
  card: "#FFFFFF",
  cardLine: "#FFFFFF",
  ink: "#1F1A2B",
  muted: "#8A8299",
  accent: "#7058D8",
  accentSoft: "#EEE8FF",
  track: "#EFEAF7",
  stripe: "#F7F4FB",
  hero: ["#D9C7FF", "#ECE2FF", "#F2EFF7"],
  watermark: "rgba(112,88,216,0.12)",
  logo: "#7058D8",
  number: "#1F1A2B",
  good: "#3FB47F",
  watch: "#E68A2E",
  scene: {
    glow: "rgba(255,255,255,0.32)",
    ring: "rgba(112,88,216,0.18)",
    moon: "#FFD873",
    star: "rgba(112,88,216,0.45)",
    cloud: "#FFFFFF",
    cloudBack: "#F7F2FF",
    cloudFade: "rgba(255,255,255,0)",
  },
};

export const REVOZ_TONE: LongTone = {
  revoz: true,
  page: "#150F28",
  card: "#211938",
  cardLine: "rgba(242,193,78,0.28)",
  ink: "#FFF8EC",
  muted: "#B4A9CC",
  accent: "#F2C14E",
  accentSoft: "rgba(242,193,78,0.14)",
  track: "rgba(255,255,255,0.08)",
  stripe: "rgba(255,255,255,0.04)",
  hero: ["#3A2675", "#241850", "#150F28"],
  watermark: "rgba(242,193,78,0.16)",
  logo: "#FFE9A8",
  number: "#FFE9A8",
  good: "#7FD69A",
  watch: "#F2B36B",
  scene: {
    glow: "rgba(155,125,255,0.13)",
    ring: "rgba(242,193,78,0.24)",
    moon: "#FFE9A8",
    star: "#FFE9A8",
    cloud: "#3A2C72",
    cloudBack: "#2E235E",
    cloudFade: "rgba(58,44,114,0)",
  },
};

export const LongToneContext = createContext(FREE_TONE);

/** The tone of the enclosing `LongPage`. */
export function useLongTone(): LongTone {
  return useContext(LongToneContext);
}
