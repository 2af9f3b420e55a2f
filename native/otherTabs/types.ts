/** The same app, open a second time beside this one; only a browser has that. */
export type OtherTabs = {
  /** Hears the storage key of every change that another tab makes; the result stops it. */
  onStored(listener: (key: string) => void): () => void;
  /** Starts this tab afresh, with nothing left in memory. */
  restart(): void;
};
