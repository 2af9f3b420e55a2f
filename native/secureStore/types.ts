/** Texts that stay on this device and open only while it is unlocked; every call may fail. */
export type SecureStore = {
  getItem(key: string): Promise<string | null>;
  /** With "default" access a text may follow its owner to a new phone. */
  setItem(key: string, value: string, access?: "default"): Promise<void>;
  deleteItem(key: string): Promise<void>;
};
