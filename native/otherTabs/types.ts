/** The same app, open a second time beside this one; only a browser has that. */
export type OtherTabs = {
  /** Calls back with each storage key that another tab changes; returns the unsubscribe function. */
  onStored(listener: (key: string) => void): () => void;
  /** Starts this tab afresh, with nothing left in memory. */
  restart(): void;
};
