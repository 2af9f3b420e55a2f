import { keyValueStore } from "@/native/keyValueStore";
import { secureStore } from "@/native/secureStore";

import { loadSession, saveSession } from "./sessionStore";

jest.mock("@/native/secureStore", () => jest.requireActual("@/native/secureStore/inMemory"));

const SECURE = "zevivu.session.v2";
const PLAIN = "zevivu.session.v1";
const session = JSON.stringify({ token: "t", user: { id: "ada", email: "", since: 2024 }, loginMethod: "apple" });
const older = JSON.stringify({ token: "old", user: { id: "ada", email: "" } });

test.each([
  { what: "a stored sign-in, whole", secure: session, plain: older, kept: session },
  { what: "nobody when the secure text is no sign-in", secure: "{}", plain: older, kept: null },
  { what: "a sign-in that an earlier version left in the plain store", secure: null, plain: older, kept: older },
  { what: "nobody when the plain text is broken", secure: null, plain: "{", kept: null },
  { what: "nobody without a token", secure: session.replace('"t"', '""'), plain: null, kept: null },
])("gives $what, and leaves it in the secure store alone", async ({ secure, plain, kept }) => {
  await saveSession(null);
  if (secure !== null) await secureStore.setItem(SECURE, secure);
  if (plain !== null) await keyValueStore.setItem(PLAIN, plain);
  expect(await loadSession()).toEqual(kept && JSON.parse(kept));
  expect(await secureStore.getItem(SECURE)).toBe(kept);
  expect(await keyValueStore.getItem(PLAIN)).toBeNull();
});

test("an Android phone whose plain store is full keeps a sign-in all the same", async () => {
  jest.mocked(keyValueStore.setItem).mockRejectedValueOnce(new Error("database or disk is full (code 13 SQLITE_FULL)"));
  await saveSession(JSON.parse(session));
  expect(await loadSession()).toEqual(JSON.parse(session));
});
