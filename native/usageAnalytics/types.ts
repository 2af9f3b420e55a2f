export type UsageAnalytics = {
  logEvent(name: string, parameters?: Record<string, string | number>): Promise<void>;
  logScreenView(parameters: { screen_name: string; screen_class: string }): Promise<void>;
  /** Forgets what was collected on this device. */
  reset(): Promise<void>;
};
