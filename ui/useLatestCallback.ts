import { useCallback, useEffect, useRef } from "react";

/** A function that stays the same and always calls the newest `callback`: for work that outlives a render. */
export function useLatestCallback<Args extends unknown[]>(callback: (...args: Args) => void) {
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current(...args), []);
}
