/** A file shipped with the app, as `require` gives it. */
export type ShippedFile = number;

/** One sound that plays again and again without a seam. */
export type LoopPlayer = {
  /** From 0 to 1; changes glide, so that no step is heard. */
  volume: number;
  /** Whatever silenced it: `pause`, a call, or the app having gone to the background. */
  readonly playing: boolean;
  /** Plays as if it had begun at this instant, in epoch milliseconds; does nothing in the background. */
  play(since: number): void;
  pause(): void;
  release(): void;
};

export type AudioPlayer = {
  /**
   * Asks to be heard on a silenced phone, beside other apps, and only in the foreground. In a browser a page may play
   * only after a press, so call this within the one that asks for sound.
   */
  prepare(): Promise<void>;
  createLoop(file: ShippedFile): LoopPlayer;
  /** Where the sleep engine finds the file; null when there is no local copy. */
  addressOf(file: ShippedFile): Promise<string | null>;
};
