import type { ReactNativeOptions } from "@sentry/react-native";

export type ReportLevel = "info" | "warning" | "error";

/** The system's own diagnostics on iOS are settings of the reporter's native half. */
export type ReportingOptions = ReactNativeOptions & {
  enableMetricKit?: boolean;
  enableMetricKitRawPayload?: boolean;
};

export type ErrorReporter = {
  start(options: ReportingOptions): void;
  setTags(tags: Record<string, string>): void;
  capture(error: unknown, context?: { tags: Record<string, string>; level: ReportLevel }): void;
};
