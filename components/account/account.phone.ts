import * as SecureStore from "expo-secure-store";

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
