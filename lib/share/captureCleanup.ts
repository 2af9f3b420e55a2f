import { useEffect } from "react";

import { registerAccountTeardown } from "@/lib/app/accountData";
import { pictures } from "@/native/pictures";

/** Captures outlive their share, as the receiving app may still read them. They go at the next start, or in a wipe. */
export function CaptureCleanup() {
  useEffect(() => {
    try {
      pictures.releaseAll();
    } catch {
      // The next start tries again.
    }
    return registerAccountTeardown(pictures.releaseAll);
  }, []);

  return null;
}
