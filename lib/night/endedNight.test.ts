import { testNight } from "@/testing/testNight";

import { clearEndedSleep, endedSleep, rememberEndedSleep, subscribeEndedSleep } from "./endedNight";

const at = (hour: number) => `2025-03-05T${String(hour).padStart(2, "0")}:00:00.000Z`;

test("remembers the last real night and tells each change once", () => {
  const heard = jest.fn();
  const stop = subscribeEndedSleep(heard);
  clearEndedSleep();
  const nothing = [{ captureMode: "mock" as const }, { score: 82.5 }, { endedAt: "soon" }];
  for (const change of nothing) rememberEndedSleep({ ...testNight(at(7)), ...change });
  expect([endedSleep(), heard.mock.calls.length]).toEqual([null, 0]);

  rememberEndedSleep(testNight(at(7), { score: 87 }));
  expect(endedSleep()).toMatchObject({ score: 87, endedAt: at(7) });
  clearEndedSleep();
  clearEndedSleep();
  expect(heard).toHaveBeenCalledTimes(2);
  stop();
});
