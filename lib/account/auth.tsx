import { createContext, useContext } from "react";

import { identityOf } from "./identityOf";
import type { Auth } from "./types";

export const AuthContext = createContext<Auth | null>(null);

export function useAuth(): Auth {
  const auth = useOptionalAuth();
  if (!auth) throw new Error("useAuth must be used inside AuthProvider");
  return auth;
}

export function useOptionalAuth(): Auth | null {
  return useContext(AuthContext);
}

/** Whose records the app keeps; null while the stored sign-in is read. */
export function useIdentity(): string | null {
  const { ready, session } = useAuth();
  return ready ? identityOf(session) : null;
}
