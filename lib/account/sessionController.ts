import { createObservable } from "@/lib/store/observable";
import { createSerialQueue } from "@/lib/store/serialQueue";

import { signInIsNeeded } from "./neededSignIn";
import type { AuthStatus, Session, SessionSnapshot } from "./types";

export type SessionStorage = {
  load(): Promise<Session | null>;
  save(session: Session | null): Promise<void>;
  loadGuest(): Promise<boolean>;
  saveGuest(selected: boolean): Promise<void>;
};

type StoredSignIn = {
  session: PromiseSettledResult<Session | null>;
  guest: PromiseSettledResult<boolean>;
};

const MAX_FOREGROUND_RETRIES = 5;
const UNAVAILABLE = "sessionStorageUnavailable";

const RESTORING: SessionSnapshot = {
  ready: false,
  session: null,
  guestSelected: false,
  status: "restoring",
  storageError: null,
};

function statusOf({ ready, session, guestSelected }: SessionSnapshot): AuthStatus {
  if (!ready) return "restoring";
  if (session) return "authenticated";
  return guestSelected ? "guest" : "signedOut";
}

/** Who is signed in. The latest request wins; late results of older ones are dropped. */
export function createSessionController(storage: SessionStorage) {
  const state = createObservable(RESTORING);
  const storageQueue = createSerialQueue();
  let generation = 0;
  let disposed = false;
  let readFailed = false;
  /** The store may hold a sign-in that the snapshot doesn't show: guest mode must not erase it. */
  let keepsHiddenSession = false;
  let foregroundRetries = 0;
  let retrying = false;

  const publish = (change: Partial<Omit<SessionSnapshot, "status">>) => {
    if (disposed) return;
    const next = { ...state.getSnapshot(), ...change };
    state.publish({ ...next, status: statusOf(next) });
  };
  /** Tells, at any time later, whether nothing newer was asked for. */
  const watch = () => {
    const own = generation;
    return () => own === generation && !disposed;
  };
  const beginIntent = () => {
    generation += 1;
    return watch();
  };

  const readStored = (isCurrent: () => boolean): Promise<StoredSignIn> =>
    storageQueue.run(async () => {
      const [session, guest] = await Promise.allSettled([storage.load(), storage.loadGuest()]);
      keepsHiddenSession = session.status === "rejected" || (!isCurrent() && session.value !== null);
      return { session, guest };
    });

  const apply = ({ session, guest }: StoredSignIn) => {
    readFailed = session.status === "rejected" || guest.status === "rejected";
    publish({
      ...(session.status === "fulfilled" && { session: session.value }),
      ...(guest.status === "fulfilled" && { guestSelected: guest.value }),
      storageError: readFailed ? UNAVAILABLE : null,
    });
  };

  const clearStored = () =>
    storageQueue.run(async () => {
      await storage.saveGuest(false);
      await storage.save(null);
      keepsHiddenSession = false;
    });

  const restoreSession = async () => {
    const isCurrent = beginIntent();
    const stored = await readStored(isCurrent);
    if (!isCurrent()) return;
    apply(stored);
    publish({ ready: true });
  };

  const retryRead = async () => {
    if (disposed || retrying || !readFailed || !state.getSnapshot().ready) return;
    if (foregroundRetries >= MAX_FOREGROUND_RETRIES) return;
    foregroundRetries += 1;
    retrying = true;
    const isCurrent = watch();
    const stored = await readStored(isCurrent);
    if (isCurrent()) {
      apply(stored);
      if (!readFailed) foregroundRetries = 0;
    }
    retrying = false;
  };

  const signOut = async () => {
    const isCurrent = beginIntent();
    readFailed = false;
    await clearStored();
    if (isCurrent()) publish({ session: null, guestSelected: false, storageError: null, ready: true });
  };

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    start() {
      disposed = false;
      void restoreSession();
    },
    dispose() {
      disposed = true;
      generation += 1;
    },
    restoreSession,
    /** After a failed read, coming back to the app reads again. */
    foregrounded: () => void retryRead(),

    /** `authorize` is called at once, within the user's press; null means that the user gave up. */
    async signIn(authorize: () => Promise<Session | null>): Promise<boolean> {
      const isCurrent = beginIntent();
      const session = await authorize();
      if (!session || !isCurrent()) return false;
      readFailed = false;
      await storageQueue.run(async () => {
        await storage.save(session);
        keepsHiddenSession = false;
      });
      if (!isCurrent()) return false;
      publish({ session, storageError: null, ready: true });
      return true;
    },

    /** Refused while somebody is signed in. */
    async continueAsGuest(): Promise<boolean> {
      if (state.getSnapshot().session) return false;
      const isCurrent = beginIntent();
      readFailed = false;
      await storageQueue.run(async () => {
        if (!keepsHiddenSession) await storage.save(null);
        await storage.saveGuest(true);
      });
      if (!isCurrent()) return false;
      publish({ session: null, guestSelected: true, storageError: null, ready: true });
      return true;
    },

    signOut,

    /** The account is gone: the app shows that before any storage is touched. */
    async eraseDeletedSession(): Promise<void> {
      beginIntent();
      readFailed = false;
      publish({ session: null, guestSelected: false, ready: true });
      await clearStored();
    },

    /**
     * The server refused `token`. A late refusal of an older one never ends a newer sign-in, and one that is still
     * needed ends with the first call after that.
     */
    async invalidateSession(token: string): Promise<void> {
      const isHeld = () => state.getSnapshot().session?.token === token;
      if (!isHeld() || (await signInIsNeeded()) || !isHeld()) return;
      try {
        await signOut();
      } catch {
        if (isHeld()) publish({ session: null, guestSelected: false, storageError: UNAVAILABLE });
      }
    },
  };
}

export type SessionController = ReturnType<typeof createSessionController>;
