import { press, settle, texts } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";

test("the tour walks to the start button", async () => {
  await launch({ as: "guest", stored: { "zevivu.home-coach.v1": "" } });
  for (let step = 1; step < 7; step += 1) await press("Next");
  await settle(500);
  expect(texts()).toContain("This is the one");
});
