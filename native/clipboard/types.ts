/** `id` names the present contents; null where the platform can't tell one from the next. */
export type ClipboardProbe = { id: string | null; mayHaveLink: boolean };

/** Each call may fail. */
export type Clipboard = {
  /** Neither reads the text nor asks the person for leave. */
  probe(): Promise<ClipboardProbe>;
  readText(): Promise<string>;
  writeText(text: string): Promise<void>;
};
