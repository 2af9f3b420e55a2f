import { press, settle, texts, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";
import { phoneSpeaker } from "@/testing/phone/mocks/audio";

jest.mock("expo-asset", () => ({
  ...jest.requireActual("expo-asset"),
  Asset: { fromModule: () => ({ downloadAsync: async () => ({ localUri: "file://rain.wav" }) }) },
}));

test("the help sheet opens above the sleep screen, takes a choice and closes", async () => {
  await launch({ as: "guest" });
  await visit("/sleep");
  await press("Can't sleep? Relax");
  await press("15 min");
  expect(texts()).toContain("Play 15 min");
  await press("Keep resting");
  expect(texts()).not.toContain("Play 15 min");
});

test("the help noise plays, and goes on when the phone's output was lost", async () => {
  await launch({ as: "guest" });
  await visit("/sleep");
  await press("Can't sleep? Relax");
  await press(/^Play /);
  expect(phoneSpeaker.heard()).toBe(1);
  phoneSpeaker.breakStreams();
  await settle(4_000);
  expect(phoneSpeaker.heard()).toBe(1);
});
