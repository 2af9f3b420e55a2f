import { useEffect } from "react";

import { registerAccountTeardown } from "@/lib/app/accountData";
import { pictures } from "@/native/pictures";

// Not in the effect: the app has unmounted by the time of a wipe.
registerAccountTeardown(() => pictures.releaseAll());

/** Captures outlive their share, as the receiving app may still read them. They go at the next start, or in a wipe. */
export function CaptureCleanup() {
  useEffect(() => {
    try {
      pictures.releaseAll();
    } catch {
      // The next start tries again.
    }
  }, []);

  return null;
}
