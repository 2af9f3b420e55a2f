import { cloudNights } from "@/lib/sync/api";
import { WEEK } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { found } from "./body";
import { challengesOf } from "./challenges";
import { moveClock } from "./clock";
import { residents, roomOf } from "./dorms/rooms";
import { balanceOf, pay } from "./ledger";
import { pushRegistrations } from "./push";
import { recipesBy } from "./recipes/shelf";
import { livedIn } from "./seeds/livedIn";
import { type Account, accountNamed, addAccount } from "./world";

type Started = { authorizationUrl: string; exchangeSecret: string };

async function askToDelete(ask: ReturnType<typeof testServer>["ask"], account: Account) {
  const { authorizationUrl, exchangeSecret } = await ask<Started>(account, "POST /auth/google/start", {
    purpose: "account_deletion",
  });
  const { headers } = await ask<{ headers: { Location: string } }>(null, `GET ${authorizationUrl}/${account.id}`);
  const ticket = new URL(headers.Location).searchParams.get("ticket");
  const { proof } = await ask(null, "POST /auth/google/exchange", { ticket, exchangeSecret });
  return ask(null, "DELETE /me", { proof, requestId: "1", receiptSecret: "secret", confirm: true });
}

test("areas hear once of an upload's new nights, and once of a deletion that falls due while nobody asks about it", async () => {
  const { world, ask } = testServer();
  const hooks = { nightsUploaded: jest.fn(), accountDeleted: jest.fn() };
  world.hooks = [...world.hooks, hooks];
  const ada = addAccount(world);
  const [night, another] = [testNight("2026-03-02T06:00:00.000Z"), testNight("2026-03-03T06:00:00.000Z")];
  const nights = [null, ...cloudNights([night, night, another])];
  for (let time = 0; time < 2; time += 1) expect(await ask(ada, "PUT /nights", { nights })).toEqual({ saved: 3 });
  expect(hooks.nightsUploaded).toHaveBeenCalledWith(world, ada, [
    expect.objectContaining({ sessionId: night.sessionId }),
    expect.objectContaining({ sessionId: another.sessionId }),
  ]);
  pay(world, ada, "quiz", "first");

  await askToDelete(ask, ada);
  expect(hooks.accountDeleted).not.toHaveBeenCalled();
  // Nobody else learns of it by the same id.
  expect(await askToDelete(ask, addAccount(world))).toEqual({ status: 400, code: "deletion_invalid" });

  moveClock(world, WEEK);
  await ask(null, "GET /features");
  expect(await ask(ada, "GET /sup")).toEqual({ status: 401, code: "account_deleted" });
  expect([hooks.nightsUploaded.mock.calls.length, hooks.accountDeleted.mock.calls.length]).toEqual([1, 1]);
  expect([ada.nights.size, balanceOf(ada)]).toEqual([0, 0]);
});

test("others stop meeting somebody when the deletion is asked for, and a week later nothing of theirs is kept", async () => {
  const { world, ask } = testServer(livedIn, "2026-03-04T09:00");
  const mina = accountNamed(world, "Mina");
  const room = found(roomOf(world, mina));
  const roommate = found(residents(room).find(({ account }) => account !== mina)).account;
  const places = [
    "/dorms/me",
    `/dorms/${room.id}/sleep`,
    "/social/board?period=month&sort=total",
    `/social/users/${mina.id}`,
    "/recipes?sort=new",
  ];
  const showingMina = async () => {
    const replies = await Promise.all(places.map((place) => ask(roommate, `GET ${place}`)));
    return places.filter((_, index) => JSON.stringify(replies[index]).includes(mina.id));
  };
  await ask(mina, "POST /push/registration", { installationId: "phone", pushToken: "token", projectId: "stand-in" });
  expect([await showingMina(), pushRegistrations(world).size]).toEqual([places, 1]);

  await askToDelete(ask, mina);
  expect([await showingMina(), pushRegistrations(world).size]).toEqual([[], 0]);

  moveClock(world, WEEK);
  await ask(null, "GET /features");
  expect(JSON.stringify(mina)).not.toMatch(/mina/i);
  expect(challengesOf(world, mina).attempts).toEqual([]);
  expect(recipesBy(world, mina)).toMatchObject([{ status: "hidden", draft: { name: null } }]);
});
