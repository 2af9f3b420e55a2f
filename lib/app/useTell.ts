import { useCallback } from "react";

import { showDialog } from "@/ui/dialogQueue";
import { useStillShown } from "@/ui/useStillShown";

/**
 * `showDialog` for what comes of a press, however late: it says nothing once its screen is gone. By then somebody else
 * may hold the phone, as every screen goes with the person who signs out.
 */
export function useTell(): typeof showDialog {
  const stillShown = useStillShown();
  return useCallback((...news) => (stillShown() ? showDialog(...news) : () => undefined), [stillShown]);
}
