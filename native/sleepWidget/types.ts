/** Everything that the widget shows, as texts. */
export type SleepWidgetProps = {
  buddy: "rudu" | "radad";
  streak: string;
  /** Five short weekday names, oldest first, parted by "|". */
  dayLabels: string;
  /** For the same days "1" or "0". */
  dayMarks: string;
  streakLabel: string;
  streakUnit: string;
  headline: string;
  mode: "night" | "empty" | "tracking";
  /** Opens with a tap. */
  url: string;
  value: string;
  scoreMax: string;
  kicker: string;
  caption: string;
};

/** Shows from its date on, until the next one does. */
export type SleepWidgetEntry = { date: Date; props: SleepWidgetProps };

export type SleepWidgetSurface = {
  /** Takes the place of everything published before. */
  replaceTimeline(entries: readonly SleepWidgetEntry[]): Promise<void>;
};

export const SLEEP_WIDGET = "SleepWidget";
