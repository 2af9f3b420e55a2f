import { useEffect, useEffectEvent, useState } from "react";

import { useIdentity } from "@/lib/account/auth";
import { useRecord } from "@/lib/account/useRecord";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { createRecordStore } from "@/lib/store/recordStore";
import { useLatestCallback } from "@/ui/useLatestCallback";

import { pushLessons } from "./api";
import { emptyLessons, type LessonLog, mergeLessonLogs, parseLessons } from "./lessonLog";

const LESSONS_KEY = "zevivu.lessons.v1";

const lessonStore = createRecordStore<LessonLog>({
  key: LESSONS_KEY,
  parse: parseLessons,
  empty: emptyLessons(),
  keepUnsaved: true,
});

type Edit = (log: LessonLog) => LessonLog;

/** The log on this device. While the stored one can't be read, changes wait in memory and never replace it. */
function useStoredLessons() {
  const identity = useIdentity();
  const { status, value, update } = useRecord(lessonStore);
  const [waiting, setWaiting] = useState<{ identity: typeof identity; log: LessonLog } | null>(null);
  const withWaiting: Edit = (stored) =>
    waiting?.identity === identity ? mergeLessonLogs(stored, waiting.log) : stored;
  const log = status === "loading" ? null : withWaiting(value);

  const change = (edit: Edit) =>
    update((stored) => edit(withWaiting(stored))).catch(() => {
      const changed = edit(withWaiting(value));
      if (status === "failed") setWaiting({ identity, log: changed });
      return changed;
    });
  return { log, change };
}

/** The current user's lesson log, null until it is read; a signed-in user's is kept in step with the server's. */
export function useLessons() {
  const token = useSignedIn()?.token;
  const { log, change } = useStoredLessons();
  const opened = log !== null;

  const mergeReply = useLatestCallback((pushedWith: string, remote: LessonLog) => {
    if (pushedWith === token) void change((local) => mergeLessonLogs(local, remote));
  });
  const push = (whole: LessonLog | null) => {
    if (!token || !whole) return;
    pushLessons(token, whole).then(
      (remote) => mergeReply(token, remote),
      // The next push carries everything again.
      () => undefined,
    );
  };

  const pushOpened = useEffectEvent(() => push(log));
  useEffect(() => pushOpened(), [opened, token]);

  const update = (edit: Edit) => {
    if (opened) void change(edit).then(push);
  };
  return { log, update };
}
