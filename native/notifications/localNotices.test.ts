/** @jest-environment jsdom */
import { HOUR, MINUTE } from "@/lib/time/durations";

import { localNotices } from "./localNotices.web";

test("a browser shows each notice at its time, except the silenced and the long overdue", async () => {
  jest.useFakeTimers();
  const shown: FakeNotification[] = [];
  class FakeNotification {
    static permission = "granted";
    onclick?: () => void;
    close = jest.fn();
    constructor(readonly title: string) {
      shown.push(this);
    }
  }
  Object.assign(globalThis, { Notification: FakeNotification, focus: jest.fn() });
  const tapped = jest.fn();
  localNotices.onTap(tapped);
  localNotices.setForegroundRule(async (id) => id !== "silenced");
  for (const [id, wait] of [
    ["moved", MINUTE],
    ["moved", HOUR],
    ["silenced", HOUR],
    ["overdue", -HOUR],
  ] as const) {
    await localNotices.schedule({ id, title: id, body: "", date: new Date(Date.now() + wait), channelId: "bedtime" });
  }

  await jest.advanceTimersByTimeAsync(HOUR - 1);
  expect(shown).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  expect(shown.map(({ title }) => title)).toEqual(["moved"]);
  expect(await localNotices.scheduledIds()).toEqual([]);
  shown[0]?.onclick?.();
  expect(tapped).toHaveBeenCalledWith({ id: "moved", shownAt: Date.now() });
});

test("a browser's question that nobody answers keeps nobody waiting", async () => {
  jest.useFakeTimers();
  const requestPermission = () => new Promise(() => undefined);
  Object.assign(globalThis, { Notification: { permission: "default", requestPermission } });
  const answered = jest.fn();
  void localNotices.permission({ ask: true }).then(answered);
  await jest.advanceTimersByTimeAsync(MINUTE);
  expect(answered).toHaveBeenCalledWith("denied");
});
