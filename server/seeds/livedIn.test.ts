/*
 * Checks that the made-up nights hold together, on days when European clocks change and at
 * different hours of one day.
 */
import { dayStamp } from "@/lib/time/dayKeys";

import { nightsOf } from "../accountNights";
import { seededWorld } from "../standIn";
import { accountNamed, activeAccounts } from "../world";
import { livedIn } from "./livedIn";

const allNights = (now: string) => activeAccounts(seededWorld(livedIn, now)).flatMap(nightsOf);

// At 07:10 the night still counts as going on, so the newest record is from the morning before; at
// 08:01 it is over.
test.each([
  ["2026-03-29T08:01", "2026-03-29"],
  ["2026-10-25T07:10", "2026-10-24"],
])("at %s all nights are possible and over, and Mina's last ended on %s", (now, morning) => {
  const world = seededWorld(livedIn, now);
  const impossible = activeAccounts(world)
    .flatMap(nightsOf)
    .filter(
      ({ endedAt, sleepMs, durationMs }) => new Date(endedAt) > world.now() || !(sleepMs > 0 && sleepMs <= durationMs),
    );
  expect(impossible).toEqual([]);
  expect(dayStamp(nightsOf(accountNamed(world, "Mina"))[0]?.endedAt ?? "")).toBe(morning);
});

// Both times lie after the same morning, so the hour alone must change nothing.
test("it is the same on every start", () => {
  expect(allNights("2026-03-04T09:00")).toEqual(allNights("2026-03-04T21:00"));
});
