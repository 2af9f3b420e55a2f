/** The same app, open a second time beside this one; only a browser has that. */
export type OtherTabs = {
  /**
   * Calls back when others have stored something; `stored` tells whether a key may be among it. Returns the unsubscribe
   * function.
   */
  onStored(listener: (stored: (key: string) => boolean) => void): () => void;
  /** Starts this tab afresh, with nothing left in memory. */
  restart(): void;
};
