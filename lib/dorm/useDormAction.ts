import { useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { useSignedInCall } from "@/lib/account/useSignedIn";
import { useAction } from "@/lib/app/useAction";

import { dormErrorKey } from "./errors";

/** Runs one signed-in request at a time, and hands the text of a failure to `onFailure`. */
export function useDormAction<Kind extends string>(onFailure: (error: TranslationKey) => void) {
  const call = useSignedInCall();
  const { busy, run } = useAction();
  const [latest, setLatest] = useState<Kind | null>(null);

  /** True when it went well and the screen is still there. */
  const act = (kind: Kind, request: (token: string) => Promise<unknown>) =>
    run(() => {
      setLatest(kind);
      return call(request).catch((failure: unknown) => {
        onFailure(dormErrorKey(failure));
        throw failure;
      });
    }, "dmxErrNetwork");

  return { act, busy, running: busy ? latest : null };
}
