import type { Session } from "./types";

/** Whose records the app keeps under this sign-in: the user's id, or "guest". */
export function identityOf(session: Session | null): string {
  return session?.user.id ?? "guest";
}
