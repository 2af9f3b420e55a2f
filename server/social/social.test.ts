import type { SocialBoardData, SocialProfile } from "@/lib/social/types";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { balanceOf } from "../ledger";
import { addAccount } from "../world";

/** Ada slept better this week than before it, and twice on its last day. */
function twoSleepers() {
  const { world, ask } = testServer(undefined, "2026-03-20T09:00");
  const [ada, ben] = [addAccount(world), addAccount(world)];
  const scores = { "11T07": 60, "12T07": 60, "13T07": 60, "14T07": 80, "19T07": 80, "20T03": 50, "20T07": 92 };
  for (const [end, score] of Object.entries(scores)) {
    ada.nights.set(end, testNight(new Date(`2026-03-${end}:00`).toISOString(), { sessionId: end, score }));
  }
  const rows = async (query: string) => (await ask<SocialBoardData>(ben, `GET /social/board?${query}`)).rows;
  const profile = () => ask<SocialProfile>(ben, `GET /social/users/${ada.id}`);
  return { ask, ada, ben, rows, profile };
}

test("boards are worked out from each day's best night", async () => {
  const { ask, ada, ben, rows } = twoSleepers();
  await ask(ada, "PUT /social/settings", { publicSleep: true });
  expect(await rows("period=week&sort=improved")).toMatchObject([{ total: 252, average: 84, improvement: 24 }]);
  expect(await rows("period=month&sort=total")).toMatchObject([{ total: 432, nightCount: 6 }]);
  expect(await rows("period=month&sort=improved")).toEqual([]);
  expect(await rows("period=following&sort=total")).toEqual([]);

  await ask(ben, `PUT /social/follows/${ada.id}`);
  await ask(ben, `PUT /social/likes/${ada.id}`);
  expect(await ask(ben, `PUT /social/likes/${ada.id}`)).toEqual({ liked: true, likes: 1 });
  expect(await ask(ada, `PUT /social/likes/${ada.id}`)).toMatchObject({ status: 400 });
  expect(await rows("period=following&sort=sup")).toMatchObject([{ total: 20, liked: true, following: true }]);
});

test("of a private sleeper others get the total alone, and only the first share is paid", async () => {
  const { ask, ada, rows, profile } = twoSleepers();
  const share = (publicSleep: boolean, publicMethods?: boolean) =>
    ask(ada, "PUT /social/settings", { publicSleep, publicMethods });
  expect(await share(true, false)).toMatchObject({ rewarded: 20 });
  expect(await profile()).toMatchObject({ stats: { weekTotal: 252, nights: 6 }, methods: null });

  await share(false, true);
  expect(await profile()).toMatchObject({ stats: null, trend: [], methods: null });
  const [row] = await rows("period=week&sort=total");
  expect(row).toMatchObject({ total: 252, spark: null });
  expect([row?.average, row?.nightCount, row?.improvement]).toEqual([undefined, undefined, undefined]);
  expect([await rows("period=week&sort=average"), await rows("period=week&sort=improved")]).toEqual([[], []]);

  await share(true);
  expect(balanceOf(ada)).toBe(20);
});
