import { useCallback, useRef, useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { errorKey } from "@/lib/app/appError";
import { useStillShown } from "@/ui/useStillShown";

/** Runs what a button starts, one at a time, and holds the text of the failure until the next one starts. */
export function useAction() {
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<TranslationKey | null>(null);
  // A second press can arrive before the re-render that disables the button.
  const running = useRef(false);
  const stillShown = useStillShown();

  /** True when the action succeeded and the component is still mounted. */
  const run = useCallback(
    async (action: () => Promise<unknown>, fallback: TranslationKey): Promise<boolean> => {
      if (running.current) return false;
      running.current = true;
      setBusy(true);
      setError(null);
      try {
        await action();
        return stillShown();
      } catch (failure) {
        setError(errorKey(failure, fallback));
        return false;
      } finally {
        running.current = false;
        setBusy(false);
      }
    },
    [stillShown],
  );

  return { busy, error, setError, run };
}
