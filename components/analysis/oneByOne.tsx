import { Children, type ReactNode, useEffect, useState } from "react";

/** Draws its children one after the other, each in a frame of its own, so that what stands above never waits. */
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
