import { localNotices } from "@/native/notifications/localNotices";
import { press, settle, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";

test("a plan made in the chat reaches the system as reminders", async () => {
  await launch({ as: "guest" });
  await visit("/bedtime-reminder");
  await press("Bed at 23:00 →");
  await press("🎧 Yes");
  await press("Nothing for now →");
  await press("📝 Form", { role: "tab" });
  await press("Next: white noise →");
  await press("Save plan and turn on reminders");
  await settle(3_000);
  expect(await localNotices.scheduledIds()).toContainEqual(expect.stringMatching(/^zevivu\.bedtime\.step\..*\.sound$/));
});
