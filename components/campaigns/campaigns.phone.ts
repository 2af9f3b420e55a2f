import { act } from "@testing-library/react-native";

import { rememberEndedSleep } from "@/lib/night/endedNight";
import { DAY } from "@/lib/time/durations";
import { keepNight } from "@/server/accountNights";
import { campaignsOf } from "@/server/campaigns";
import { accountNamed } from "@/server/world";
import { press, settle, texts, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";
import { testNight } from "@/testing/testNight";

test("a win is claimed over the night's summary", async () => {
  const { world } = (await launch({ as: "Mina", seed: "livedIn" })).server;
  // Last night has had its chance already.
  jest.setSystemTime(Date.now() + DAY);
  const draw = campaignsOf(world)[0]?.draws.find(({ key }) => key === "2026-03-05");
  if (draw) draw.digit = 7;
  const night = testNight(world.now().toISOString(), { score: 87 });
  await visit("/night-summary");
  await act(async () => rememberEndedSleep(night));
  keepNight(world, accountNamed(world, "Mina"), night);
  // Any load of the campaigns finds the win.
  await visit("/announcements");
  await settle(500);
  await press("Claim", { ms: 4000 });
  expect(texts()).toContain("Reward received! +30 SUP");
  await press("Got it");
});
