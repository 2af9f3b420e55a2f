import { Children, type ReactNode, useEffect, useState } from "react";

/** Mounts one child per frame, so that the content above paints without waiting for them. */
export function OneByOne({ children }: { children: ReactNode }) {
  const parts = Children.toArray(children);
  const [shown, setShown] = useState(0);
  useEffect(() => {
    if (shown >= parts.length) return undefined;
    const frame = requestAnimationFrame(() => setShown(shown + 1));
    return () => cancelAnimationFrame(frame);
  }, [shown, parts.length]);
  return parts.slice(0, shown);
}
