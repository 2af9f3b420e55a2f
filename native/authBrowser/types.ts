/** A window of the browser for one sign-in. */
export type AuthWindow = {
  /** Shows the page; gives the full address that it ends on, or null when the user closed it. */
  visit(address: string): Promise<string | null>;
  close(): void;
};

export type AuthBrowser = {
  /**
   * Must run within the user's press, before anything is waited for: a browser lets a window open
   * only then.
   */
  open(look: AuthLook): AuthWindow;
};

export type AuthLook = {
  toolbarColor: string;
  /** Shares no cookies with the ordinary browser, where the platform can. */
  private: boolean;
};

/** Where every sign-in page ends. */
export const AUTH_CALLBACK = "zevivu://auth/callback";
