export type UsageAnalytics = {
  /** Nothing is collected before the first yes. An answer holds for later starts of the app, too. */
  collect(on: boolean): Promise<void>;
  logEvent(name: string, parameters?: Record<string, string | number>): Promise<void>;
  logScreenView(parameters: { screen_name: string; screen_class: string }): Promise<void>;
  /** Forgets what was collected on this device. */
  reset(): Promise<void>;
};
