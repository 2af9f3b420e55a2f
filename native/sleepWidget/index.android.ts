import { registerWidgetTaskHandler, requestWidgetUpdate } from "react-native-android-widget";

import * as json from "@/lib/json/readers";
import { keyValueStore } from "@/native/keyValueStore";

import { drawAndroidWidget } from "./drawAndroidWidget";
import { SLEEP_WIDGET, type SleepWidgetProps, type SleepWidgetSurface } from "./types";

/** Android asks again and again what to show, also while the app is closed. */
const TIMELINE_KEY = "zevivu.widget.v1";

const readProps = json.object<SleepWidgetProps>({
  buddy: json.oneOf(["rudu", "radad"]),
  mode: json.oneOf(["night", "empty", "tracking"]),
  streak: json.string,
  dayLabels: json.string,
  dayMarks: json.string,
  streakLabel: json.string,
  streakUnit: json.string,
  headline: json.string,
  url: json.string,
  value: json.string,
  scoreMax: json.string,
  kicker: json.string,
  caption: json.string,
});

const readTimeline = json.goodRows(json.object({ date: json.instant, props: readProps }));

async function currentProps(): Promise<SleepWidgetProps | null> {
  const stored = await keyValueStore.getItem(TIMELINE_KEY).catch(() => null);
  const entries = json.parseOr(stored, readTimeline, []);
  return entries.findLast(({ date }) => Date.parse(date) <= Date.now())?.props ?? null;
}

registerWidgetTaskHandler(async ({ widgetAction, widgetInfo, renderWidget }) => {
  if (widgetAction !== "WIDGET_DELETED") renderWidget(drawAndroidWidget(await currentProps(), widgetInfo.width));
});

export const sleepWidget: SleepWidgetSurface = {
  async replaceTimeline(entries) {
    await keyValueStore.setItem(TIMELINE_KEY, JSON.stringify(entries));
    await requestWidgetUpdate({
      widgetName: SLEEP_WIDGET,
      renderWidget: async ({ width }) => drawAndroidWidget(await currentProps(), width),
    });
  },
};
