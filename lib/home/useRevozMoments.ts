import { useCallback, useState } from "react";

import { useRecord } from "@/lib/account/useRecord";
import { createRecordStore } from "@/lib/store/recordStore";

import { emptyRevozMoments, readRevozMoments, type RevozMoments } from "./revozMoments";

const REVOZ_MOMENTS_KEY = "zevivu.revoz.moments.v1";

const revozMomentsStore = createRecordStore<RevozMoments>({
  key: REVOZ_MOMENTS_KEY,
  read: readRevozMoments,
  empty: emptyRevozMoments(),
  unreadable: "empty",
  keepUnsaved: true,
});

/** The log of share prompts; `moments` is null until it has been read. */
export function useRevozMoments() {
  const { status, value, update: save } = useRecord(revozMomentsStore);
  // A log that can't be read is never saved over, yet an answered prompt has to go away.
  const [inMemory, setInMemory] = useState(emptyRevozMoments);

  const update = useCallback(
    (change: (moments: RevozMoments) => RevozMoments) => {
      if (status === "loading") return;
      if (status === "failed") setInMemory(change);
      save(change).catch(() => undefined);
    },
    [status, save],
  );
  return { moments: { loading: null, ready: value, failed: inMemory }[status], update };
}
