import { act } from "@testing-library/react-native";
import { router } from "expo-router";

import { savePendingLink } from "@/lib/links/pendingLink";
import { dayStamp } from "@/lib/time/dayKeys";
import { press, settle, texts, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";

test("a check-in goes on where it was left, and keeps the question that was just answered in sight", async () => {
  const days = { [dayStamp(new Date())]: { rating: 4, answers: { water: "no" } } };
  await launch({ as: "guest", stored: { "zevivu.home.habits.v1:guest": JSON.stringify({ days }) } });
  await visit("/check-in");
  // Home stays mounted behind the card, and its plan follows the answers.
  const card = () => texts().split("Morning check-in|").at(-1) ?? "";
  const before = card();
  const firstOption = /\?\|([^|]+)/.exec(before)?.[1] ?? "";
  await press(firstOption);
  expect(card()).toEqual(before);

  await press("Next");
  await press("Skip");
  await press("Okay");
  // Closed while the check mark is still being drawn, it is done all the same.
  await press("Done", { ms: 350 });
  await press("Close");
  await visit("/check-in");
  expect(texts()).toContain("Sign in to earn 10 SUP a day");
});

test("a friend's link closes the check-in, which an iPhone would leave above the invite", async () => {
  const app = await launch({ as: "guest" });
  await visit("/check-in");
  await act(() => savePendingLink({ kind: "invite", code: "ABCD2345" }, "link"));
  await settle();
  expect(app.pathname()).toBe("/invite");
  await act(async () => router.back());
  expect(app.pathname()).toBe("/");
});

test("the assistant answers a topic and opens its decks", async () => {
  await launch({ as: "Mina", seed: "livedIn" });
  await visit("/ai-profile");
  await press("😴 I just sleep badly");
  await settle(1000);
  await press("🔬 What does research say?");
  expect(texts()).toContain("American Academy of Sleep Medicine");

  await press(/7-night experiments/);
  await press("▶ Start tonight");
  expect(texts()).toContain("Night 0/7");
});
