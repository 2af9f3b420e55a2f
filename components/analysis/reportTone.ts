import { NightColor } from "@/ui/tones";

/** A report is a light page with a dark region, in either appearance. */
export const ReportColor = {
  page: NightColor.light,
  ink: NightColor.lightInk,
  muted: NightColor.lightMuted,
  brand: NightColor.brand,
  lavender: NightColor.lavender,
  stage: NightColor.page,
  card: NightColor.card,
  cardLine: NightColor.cardLine,
  stageInk: "#FFFFFF",
  stageMuted: NightColor.muted,
  accent: NightColor.accent,
} as const;

/** In its typical range, better than usual, reached. */
export const GOOD_COLOR = "#7FD69A";
/** Outside its typical range, worse than usual. */
export const WATCH_COLOR = "#F2B36B";
/** The best of its kind. */
export const TOP_COLOR = "#F2B53A";
export const GOOD_FILL = "rgba(127,214,154,0.18)";
export const WATCH_FILL = "rgba(242,179,107,0.2)";

const darkTone = {
  card: ReportColor.card as string,
  ink: ReportColor.stageInk as string,
  muted: ReportColor.stageMuted as string,
  line: ReportColor.cardLine as string,
  track: "rgba(255,255,255,0.08)",
  inset: "rgba(255,255,255,0.05)",
  /** Links, symbols and the night the report is about. */
  accent: ReportColor.accent as string,
  good: GOOD_COLOR,
  watch: WATCH_COLOR,
};

export type CardTone = Readonly<typeof darkTone>;

const lightTone: CardTone = {
  card: "#FFFFFF",
  ink: ReportColor.ink,
  muted: ReportColor.muted,
  line: "#E4DCF2",
  track: ReportColor.lavender,
  inset: ReportColor.page,
  accent: ReportColor.brand,
  good: "#2F6B3A",
  watch: "#8A4B12",
};

export function cardTone(dark: boolean): CardTone {
  return dark ? darkTone : lightTone;
}
