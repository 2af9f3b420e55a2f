import { cloudNights } from "@/lib/sync/api";
import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { challengesOf } from "./challenges";
import { balanceOf } from "./ledger";
import { sharedCheckins } from "./insights";
import { addAccount } from "./world";

const NOW = "2026-03-04T09:00:00.000Z";
const [YESTERDAY, TOMORROW, IN_TWO_DAYS] = ["2026-03-03", "2026-03-05T07:00:00.000Z", "2026-03-06"];

function setUp() {
  const server = testServer(undefined, NOW);
  return { ...server, ada: addAccount(server.world) };
}

test.each([
  ["ends tomorrow", { endedAt: TOMORROW }],
  ["ends before it begins", { startedAt: NOW, endedAt: "2026-03-04T07:00:00.000Z" }],
  ["lasts longer than from its beginning to its end", { durationMs: 9 * HOUR }],
])("a night that %s is left out and earns nothing", async (_name, change) => {
  const { ask, ada } = setUp();
  const sound = testNight("2026-03-03T07:00:00.000Z");
  const nights = cloudNights([testNight("2026-03-04T07:00:00.000Z", change), sound]);
  expect(await ask(ada, "PUT /nights", { nights })).toEqual({ saved: 1 });
  expect([[...ada.nights.keys()], balanceOf(ada)]).toEqual([[sound.sessionId], 20]);
});

test("a night with a field that no server knows is refused", async () => {
  const { ask, ada } = setUp();
  const nights = cloudNights([testNight("2026-03-03T07:00:00.000Z")]).map((night) => ({ ...night, mood: 3 }));
  expect(await ask(ada, "PUT /nights", { nights })).toMatchObject({ status: 400 });
});

test("check-ins, lessons and challenges of days to come count for nothing", async () => {
  const { world, ask, ada } = setUp();
  const checkIn = { timeZone: "UTC", rating: 4, energy: null, answers: {}, optIn: true };
  await ask(ada, "POST /insights/checkins", { ...checkIn, day: YESTERDAY });
  expect(await ask(ada, "POST /insights/checkins", { ...checkIn, day: IN_TWO_DAYS })).toMatchObject({ status: 400 });
  expect([...sharedCheckins(ada).keys()]).toEqual([YESTERDAY]);

  const lessons = await ask(ada, "PUT /progress/lessons", { read: {}, days: [YESTERDAY, IN_TWO_DAYS] });
  expect(lessons).toEqual({ read: {}, days: [YESTERDAY] });

  await ask(ada, "PATCH /me", { enrolledDays: 7, enrolledAt: TOMORROW, challengeTimeZone: "UTC" });
  expect(challengesOf(world, ada).attempts).toEqual([]);
});

test("a nickname must be a text", async () => {
  const { ask, ada } = setUp();
  for (const body of [{}, { nickname: {} }, { nickname: null }]) {
    expect(await ask(ada, "PATCH /me/nickname", body)).toEqual({ status: 400, code: "invalid" });
  }
});
