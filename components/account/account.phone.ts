import AsyncStorage from "@react-native-async-storage/async-storage";
import * as SecureStore from "expo-secure-store";
import { Platform } from "react-native";

import { loadDeletionReceipt, saveDeletionReceipt } from "@/lib/account/deletionRecords";
import { loadSession, saveSession } from "@/lib/account/sessionStore";
import { press, texts } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";

test("a phone that refuses its secure store at the start speaks of no deletion, and reads all again", async () => {
  const reading = jest.spyOn(SecureStore, "getItemAsync").mockRejectedValue(new Error("locked"));
  const { pathname } = await launch({ as: "Mina", seed: "twoPeople" });
  expect(texts()).toMatch(/^Your saved sign-in could not be accessed. Please try again.\|Try again/);

  reading.mockRestore();
  await press("Try again", { ms: 3_000 });
  expect(pathname()).toBe("/");
  expect(texts()).not.toContain("Continue with Google");
});

test("a sign-in outlives an update of the app, but not the app itself", async () => {
  const session = { token: "token", user: { id: "346aef04-6388-44d8-a261-6bf8be6e7c0b", email: "mina@zevivu.test" } };
  await saveSession(session);
  expect(await loadSession()).toEqual(session);

  // What a version left that kept no note of who signed in.
  await AsyncStorage.clear();
  await AsyncStorage.setItem(`zevivu.history.v1.${session.user.id}`, "{}");
  expect(await loadSession()).toEqual(session);

  await AsyncStorage.clear();
  // Android removes the secure store with the app, so there a lost plain store signs nobody out.
  expect(await loadSession()).toEqual(Platform.OS === "ios" ? null : session);
});

test("who installs the app anew is told of no deletion that ended before", async () => {
  const userId = "346aef04-6388-44d8-a261-6bf8be6e7c0b";
  await saveDeletionReceipt({ recordedAt: Date.now(), userId, requestId: null, secret: null, phase: "done" });
  await AsyncStorage.setItem("zevivu.launch.seen.v1", "done");
  expect(await loadDeletionReceipt()).toMatchObject({ phase: "done" });

  await AsyncStorage.clear();
  expect(await loadDeletionReceipt()).toEqual(Platform.OS === "ios" ? null : expect.objectContaining({ userId }));
  await saveDeletionReceipt(null);
});
