import { press, settle, texts, turnTo } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";
import { notificationCentre } from "@/testing/phone/mocks/notifications";

test("whoever was told that notifications are blocked, and has allowed them since, isn't told again", async () => {
  const push = { allowed: false, bedtimePromptHandled: false, bedtimeMinutes: 1_380 };
  notificationCentre.allowed = false;
  await launch({ as: "guest", stored: { "zevivu.push.v1": JSON.stringify(push) } });
  await settle(2_000);
  await press("Choose my bedtime");
  expect(texts()).toContain("System notifications are blocked.");
  await turnTo("background");
  notificationCentre.allowed = true;
  await turnTo("active");
  await settle();
  expect(texts()).not.toContain("System notifications are blocked.");
});
