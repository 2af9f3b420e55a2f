import * as json from "@/lib/json/readers";
import { createDeviceRecord } from "@/lib/store/deviceRecord";

import { isAnnouncementId, isAnnouncementUnread, readRevision, type ReadRevisions } from "./announcement";

export const readAnnouncements = createDeviceRecord<ReadRevisions>({
  key: "zevivu.announcements.read.v1",
  read: json.goodEntries(readRevision, json.guarded(isAnnouncementId)),
  empty: {},
  unreadable: "empty",
});

/** A revision only ever rises. */
export async function markAnnouncementRead(id: string, revision: number): Promise<void> {
  await readAnnouncements.update((read) =>
    isAnnouncementUnread(id, revision, read) ? { ...read, [id]: revision } : read,
  );
}
