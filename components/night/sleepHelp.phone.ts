import { press, texts, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";

test("the help sheet opens above the sleep screen, takes a choice and closes", async () => {
  await launch({ as: "guest" });
  await visit("/sleep");
  await press("Can't sleep? Relax");
  await press("15 min");
  expect(texts()).toContain("Play 15 min");
  await press("Keep resting");
  expect(texts()).not.toContain("Play 15 min");
});
