/** A signed-in user, as the server's sign-in gives it. Fields beyond these are kept. */
export type Session = {
  token: string;
  user: { id: string; email: string };
  loginMethod?: "google" | "apple";
};

export type AuthStatus = "restoring" | "authenticated" | "guest" | "signedOut";

export type SessionSnapshot = {
  /** The stored sign-in has been read; never false again. */
  ready: boolean;
  session: Session | null;
  guestSelected: boolean;
  status: AuthStatus;
  storageError: "sessionStorageUnavailable" | null;
};

export type DeletionStatus = {
  requestId: string;
  status: "scheduled" | "purging" | "complete" | "cancelled";
  purgeAfter: string;
  completedAt: string | null;
};

/** The app's own record of a deletion, kept until everything has been wiped. */
export type DeletionReceipt = {
  recordedAt: number;
  /** A user id, or "guest". */
  userId: string;
  requestId: string | null;
  secret: string | null;
  phase: "requesting" | "accepted" | "done";
  deletion?: DeletionStatus;
};

export type DeletionSnapshot = {
  phase: "restoring" | "idle" | "requesting" | "cleaning" | "error";
  receipt: DeletionReceipt | null;
  /** A deletion was asked for and did not happen; true until the next retry. */
  notDeleted: boolean;
  /** The failure of the last operation. */
  error: unknown;
};

export type Auth = SessionSnapshot & {
  deletion: DeletionSnapshot;
  /** A server address is set. */
  configured: boolean;
  signInWithGoogle(): Promise<boolean>;
  signInWithApple(): Promise<boolean>;
  continueAsGuest(): Promise<boolean>;
  signOut(): Promise<void>;
  restoreSession(): Promise<void>;
  /** Signs out when `token` is the current one; never fails. */
  invalidateSession(token: string): Promise<void>;
  deleteAccount(userId: string, proof: string, immediate: boolean): Promise<void>;
  clearDeletionReceipt(): Promise<void>;
  clearGuestData(): Promise<void>;
  retryDeletionCleanup(): Promise<void>;
};
