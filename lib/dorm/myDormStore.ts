import * as json from "@/lib/json/readers";
import { createRecordStore } from "@/lib/store/recordStore";

import { readDorm } from "./readers";
import type { Dorm } from "./types";

const MY_DORM_KEY = "zevivu.myDorm.v1";

/** The server's last answer: null when the user has no dorm, undefined while there never was one. */
export const MyDormStore = createRecordStore<Dorm | null | undefined>({
  key: MY_DORM_KEY,
  read: json.nullable(readDorm),
  empty: undefined,
  unreadable: "empty",
  keepUnsaved: true,
});

/** Never fails: the copy is only a stand-in for the next answer. */
export async function rememberMyDorm(userId: string, dorm: Dorm | null): Promise<void> {
  const text = JSON.stringify(dorm);
  await MyDormStore.update(userId, (held) => (JSON.stringify(held) === text ? held : dorm)).catch(() => undefined);
}
