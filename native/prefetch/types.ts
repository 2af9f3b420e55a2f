/** A browser fetches each part of the app on first use; a phone has them all from the start. */
export type Prefetch = {
  screens(): Promise<void>;
  /** Pictures of the app's own, as `require` gives them. */
  pictures(sources: readonly number[]): Promise<void>;
};
