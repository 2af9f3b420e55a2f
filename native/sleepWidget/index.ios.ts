import { createWidget } from "expo-widgets";

import { SleepWidgetLayout } from "./drawAppleWidget";
import { SLEEP_WIDGET, type SleepWidgetProps, type SleepWidgetSurface } from "./types";

const widget = createWidget<SleepWidgetProps>(SLEEP_WIDGET, SleepWidgetLayout);

export const sleepWidget: SleepWidgetSurface = {
  async replaceTimeline(entries) {
    widget.updateTimeline([...entries]);
  },
};
