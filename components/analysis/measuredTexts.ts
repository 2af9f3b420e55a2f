import { Platform } from "react-native";

/** Apple Health has its stages from a watch we can name; elsewhere any watch or ring may have measured them. */
export function measuredTexts() {
  return Platform.OS === "ios"
    ? ({ title: "reportMeasured", note: "reportMeasuredNote", source: "reportSourcePhoneWatch" } as const)
    : ({ title: "reportMeasuredDevice", note: "reportMeasuredDeviceNote", source: "reportSourcePhoneDevice" } as const);
}
