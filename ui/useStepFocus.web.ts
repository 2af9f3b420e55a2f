import { useEffect, useRef } from "react";

import { takeFocus } from "@/native/browser/takeFocus";

/**
 * Props for a view whose whole content changes with `step`: the keyboard goes on at the top of the new one, not at
 * the button that led there. Null is for a view that is still loading.
 */
export function useStepFocus(step: unknown): object {
  const ref = useRef<HTMLElement>(null);
  const last = useRef(step);
  useEffect(() => {
    const changed = last.current !== null && last.current !== step;
    last.current = step;
    if (!changed || !ref.current) return;
    takeFocus(ref.current.querySelector<HTMLElement>("[role=heading]") ?? ref.current);
  }, [step]);
  return { ref };
}
