import { press, settle, texts, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";

test("a box bursts into its character, and a photo drops open", async () => {
  await launch({ as: "Mina", seed: "livedIn" });
  await visit("/companion?tab=box");
  await press("Open", { ms: 300 });
  expect(texts()).not.toContain("Meet your buddy");
  await settle(2000);
  await press("Meet your buddy");
  await press("Talk with me");
  await press("Shop", { role: "tab" });
  await press("on the board!, Show it off");
  expect(texts()).toContain("“Third this week, and everyone saw me!”");
});
