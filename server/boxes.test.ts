/** @jest-environment node */
import type { Boxes, IpBox } from "@/lib/companion/collectibles";
import { DAY } from "@/lib/time/durations";
import { namedNight } from "@/testing/sampleNights";
import { testServer } from "@/testing/testServer";

import { keepNight } from "./accountNights";
import { grantBox } from "./boxes";
import { moveClock } from "./clock";
import { addAccount } from "./world";

test("a box is granted once, opens for its owner alone and always alike, and the bond grows by the day", async () => {
  const { world, ask } = testServer(undefined, "2026-03-04T09:00");
  const [ada, stranger] = [addAccount(world), addAccount(world)];
  const id = grantBox(ada, "battle", 1);
  grantBox(ada, "battle", 1);

  expect(await ask(stranger, `POST /boxes/${id}/open`)).toMatchObject({ status: 404 });
  expect(await ask(ada, `POST /boxes/${id}/equip`)).toMatchObject({ code: "box_sealed" });
  const { box } = await ask<{ box: IpBox }>(ada, `POST /boxes/${id}/open`);
  expect(await ask(ada, `POST /boxes/${id}/open`)).toEqual({ box });

  moveClock(world, DAY);
  const night = namedNight("good", world.now());
  keepNight(world, ada, night);
  keepNight(world, ada, { ...night, sessionId: "the same day again" });
  expect(await ask<Boxes>(ada, "GET /boxes?timeZone=UTC")).toMatchObject({
    boxes: [{ id, equipped: true }],
    companion: { ipId: box.ipId, rarity: box.rarity },
    bond: { points: 1, level: 1, progress: 1 },
  });
});
