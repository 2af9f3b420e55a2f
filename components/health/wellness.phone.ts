import { AccessibilityInfo, Platform } from "react-native";

import { cipherDatabase } from "@/testing/memoryCipher";
import { press, settle, texts, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";

// SQLCipher loads in real time, which the fake clock would run past.
beforeAll(async () => (await cipherDatabase.open("first.db", "")).close());

test("the phone's health platform is connected, a night's stages and pulse are shown, and a failure is read out", async () => {
  await launch({ as: "Mina", seed: "livedIn" });
  await visit("/wellness");
  await press(/^Allow /);
  await settle(2_000);
  expect(texts()).toContain("Test watch");

  await press("Sleep records", { role: "tab" });
  await press(/^Open sleep report/);
  expect(texts()).toContain("Deep sleep share");

  await press("Read & sync this session");
  await press("Authorize & sync");
  await settle(2_000);
  expect(texts()).toContain("58 bpm");

  await visit("/wellness-settings");
  globalThis.fetch = () => Promise.reject(new TypeError("Network request failed"));
  await press(/^Pause syncing/);
  // Android reads out what a live region shows.
  const spoken = jest.mocked(AccessibilityInfo.announceForAccessibility).mock.calls.join();
  expect(Platform.OS === "ios" ? spoken : texts()).toContain("Health sync failed.");
});
