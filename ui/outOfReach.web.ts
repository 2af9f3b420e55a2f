import { useLayoutEffect, useRef } from "react";

/** Props for a view whose content can be seen but neither touched, read out nor reached by the keyboard for now. */
export function useOutOfReach(out: boolean): object {
  const ref = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (ref.current) ref.current.inert = out;
  }, [out]);
  return { ref };
}
