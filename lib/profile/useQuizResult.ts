import { useEffect, useState } from "react";

import { useAuth } from "@/lib/account/auth";

import { fetchQuizResult } from "./api";
import type { SleepTypeId } from "./sleepType";

/** Asked once for each sign-in; a failure reads as an account without a result. */
export function useQuizResult() {
  const token = useAuth().session?.token;
  const [answer, setAnswer] = useState<{ typeId: SleepTypeId | null } | null>(null);

  useEffect(() => {
    if (!token) return undefined;
    const cancel = new AbortController();
    void fetchQuizResult(token, cancel.signal)
      .catch(() => null)
      .then((typeId) => {
        if (!cancel.signal.aborted) setAnswer({ typeId });
      });
    return () => cancel.abort();
  }, [token]);

  if (!token) return { typeId: null, ready: true, signedIn: false };
  return { typeId: answer?.typeId ?? null, ready: answer !== null, signedIn: true };
}
