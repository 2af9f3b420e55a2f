import { type ReactNode, useEffect, useMemo, useState, useSyncExternalStore } from "react";
import { AppState } from "react-native";

import { useI18n } from "@/i18n/language";
import { apiConfigured, onDeletedSession } from "@/lib/http/api";
import { trackAccountEntry } from "@/lib/usage/usageEvents";
import { otherTabs } from "@/native/otherTabs";
import { usePalette } from "@/ui/theme";

import { AuthContext } from "./auth";
import { loadDeletionReceipt, RECEIPT_KEY } from "./deletionRecords";
import { createDeviceDeletion } from "./deviceWipe";
import { primeExistingOwnership } from "./localOwnership";
import { signInIsFree, signInIsNeeded } from "./neededSignIn";
import { pendingInviteCode } from "./pendingInvite";
import { signInApple, signInGoogle } from "./providerSignIn";
import { createSessionController, type SessionController } from "./sessionController";
import { GUEST_KEY, loadGuest, loadSession, saveGuest, saveSession, SESSION_KEY } from "./sessionStore";
import type { Auth, Session } from "./types";

async function loadOwningSession(): Promise<Session | null> {
  const session = await loadSession();
  if (session) await primeExistingOwnership(session.user.id);
  return session;
}

/** A desk has no phone that has been in use for months, so there a sample account brings its own. */
async function withSamplePhone(session: Session | null): Promise<Session | null> {
  if (process.env.EXPO_PUBLIC_DESK === "1") {
    const { unpackSamplePhone } = await import("@/lib/demo/samplePhone");
    // Somebody who asks the stand-in server to fail signs in all the same.
    if (session) await unpackSamplePhone(session).catch(() => undefined);
  }
  return session;
}

function createControllers() {
  const session = createSessionController({ load: loadOwningSession, save: saveSession, loadGuest, saveGuest });
  return { session, deletion: createDeviceDeletion(session.eraseDeletedSession) };
}

type Controllers = ReturnType<typeof createControllers>;

/** Subscribes the controllers to outside events; returns the cleanup. */
function connect({ session, deletion }: Controllers): () => void {
  // Its failures show as the deletion's own state.
  const ignore = () => undefined;
  session.start();
  deletion.start().catch(ignore);

  let appState = AppState.currentState;
  const foreground = AppState.addEventListener("change", (next) => {
    if (next === "active" && appState !== "active") session.foregrounded();
    appState = next;
  });
  const followDeletion = async (token: string) => {
    // The wipe would take tonight's alarm along; the first call in the morning tells again.
    if (await signInIsNeeded()) return;
    const held = session.getSnapshot().session;
    if (held?.token === token) await deletion.remoteDeleted(held.user.id);
  };
  const stopDeleted = onDeletedSession((token) => void followDeletion(token).catch(ignore));
  const stopTabs = otherTabs.onStored((key) => void followOtherTab(key, session));

  return () => {
    foreground.remove();
    stopDeleted();
    stopTabs();
    session.dispose();
  };
}

/** Every open tab shows the same person; one that still remembers a deleted account starts afresh. */
async function followOtherTab(key: string, session: SessionController): Promise<void> {
  if (key === SESSION_KEY || key === GUEST_KEY) {
    await signInIsFree();
    await session.restoreSession();
  }
  if (key !== RECEIPT_KEY) return;
  const receipt = await loadDeletionReceipt().catch(() => null);
  if (receipt?.phase === "done") otherTabs.restart();
}

export function AuthProvider({ children }: { children: ReactNode }) {
  const { locale } = useI18n();
  const { bg } = usePalette();
  const [controllers] = useState(createControllers);
  const { session, deletion } = controllers;
  const signedIn = useSyncExternalStore(session.subscribe, session.getSnapshot, session.getSnapshot);
  const deleting = useSyncExternalStore(deletion.subscribe, deletion.getSnapshot, deletion.getSnapshot);

  useEffect(() => connect(controllers), [controllers]);

  const value = useMemo((): Auth => {
    const mode = (isGuest: boolean) => {
      if (isGuest) return "guest";
      return signedIn.session ? "authenticated" : "signed_out";
    };
    const signInWith = (method: "google" | "apple", authorize: typeof signInGoogle) =>
      trackAccountEntry(method, mode(signedIn.status === "guest"), () =>
        session.signIn(() => authorize(locale, bg, pendingInviteCode()).then(withSamplePhone)),
      );
    return {
      ...signedIn,
      deletion: deleting,
      configured: apiConfigured,
      signInWithGoogle: () => signInWith("google", signInGoogle),
      signInWithApple: () => signInWith("apple", signInApple),
      continueAsGuest: () =>
        trackAccountEntry("guest", mode(!signedIn.session && signedIn.guestSelected), session.continueAsGuest),
      signOut: session.signOut,
      restoreSession: session.restoreSession,
      invalidateSession: session.invalidateSession,
      deleteAccount: deletion.request,
      clearDeletionReceipt: deletion.clearReceipt,
      clearGuestData: () => deletion.remoteDeleted("guest"),
      async retryDeletionCleanup() {
        // A store that refused the one has refused the other, too.
        if (session.getSnapshot().storageError) await session.restoreSession();
        await deletion.retry();
      },
    };
  }, [signedIn, deleting, session, deletion, locale, bg]);
  return <AuthContext.Provider value={value}>{children}</AuthContext.Provider>;
}
