import { useCallback, useMemo } from "react";

import { AppError, isSessionExpired } from "@/lib/app/appError";

import { useAuth } from "./auth";

export type SignedIn = {
  token: string;
  userId: string;
  /** Ends this sign-in, and never a newer one, when the failure says that the server no longer accepts it. */
  endIfExpired(failure: unknown): void;
};

/** The current sign-in, the same object for as long as it lasts; null for a guest. */
export function useSignedIn(): SignedIn | null {
  const { session, invalidateSession } = useAuth();
  const token = session?.token;
  const userId = session?.user.id;
  return useMemo(() => {
    if (token === undefined || userId === undefined) return null;
    const endIfExpired = (failure: unknown) => {
      if (isSessionExpired(failure)) void invalidateSession(token);
    };
    return { token, userId, endIfExpired };
  }, [token, userId, invalidateSession]);
}

/** Runs a request with the current token. It fails for a guest, and a refused token ends the sign-in. */
export function useSignedInCall() {
  const signedIn = useSignedIn();
  return useCallback(
    async <T>(request: (token: string) => Promise<T>): Promise<T> => {
      if (!signedIn) throw new AppError("signInFirst");
      try {
        return await request(signedIn.token);
      } catch (failure) {
        signedIn.endIfExpired(failure);
        throw failure;
      }
    },
    [signedIn],
  );
}
