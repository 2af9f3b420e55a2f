import { translate } from "@/i18n/translate";

import { greetingAt } from "./greeting";

test("whoever wakes up is met as the hour asks for", () => {
  const justUp = (hour: number) => greetingAt(new Date(2026, 2, 4, hour, 30), new Date(2026, 2, 4, hour).toISOString());
  const titles = [4, 5, 11, 12, 20, 21].map((hour) => translate(justUp(hour).title));
  expect(titles).toEqual([
    "It's still night",
    "Good morning",
    "Good morning",
    "You're up",
    "You're up",
    "It's still night",
  ]);
});

test("in the evening nobody is sent back to the bed of that morning", () => {
  const { sky, awake, title } = greetingAt(new Date(2026, 2, 4, 21), "2026-03-04T07:00");
  expect([sky, awake, translate(title)]).toEqual(["night", true, "You're up"]);
});
