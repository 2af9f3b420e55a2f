import { WEEK } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { moveClock } from "./clock";
import { balanceOf, pay } from "./ledger";
import { addAccount } from "./world";

type Started = { authorizationUrl: string; exchangeSecret: string };

test("areas hear once of a night, and once of a deletion that falls due while nobody asks about it", async () => {
  const { world, ask } = testServer();
  const hooks = { nightUploaded: jest.fn(), accountDeleted: jest.fn() };
  world.hooks = [...world.hooks, hooks];
  const ada = addAccount(world);
  const night = testNight("2026-03-02T06:00:00.000Z");
  expect(await ask(ada, "PUT /nights", { nights: [night, null, night] })).toEqual({ saved: 2 });
  pay(world, ada, "quiz", "first");

  const { authorizationUrl, exchangeSecret } = await ask<Started>(ada, "POST /auth/google/start", {
    purpose: "account_deletion",
  });
  const { headers } = await ask<{ headers: { Location: string } }>(null, `GET ${authorizationUrl}/${ada.id}`);
  const ticket = new URL(headers.Location).searchParams.get("ticket");
  const { proof } = await ask(null, "POST /auth/google/exchange", { ticket, exchangeSecret });
  await ask(null, "DELETE /me", { proof, requestId: "1", receiptSecret: "secret", confirm: true });
  expect(hooks.accountDeleted).not.toHaveBeenCalled();

  moveClock(world, WEEK);
  await ask(null, "GET /features");
  expect(await ask(ada, "GET /sup")).toEqual({ status: 401, code: "account_deleted" });
  expect([hooks.nightUploaded.mock.calls.length, hooks.accountDeleted.mock.calls.length]).toEqual([1, 1]);
  expect([ada.nights.size, balanceOf(ada)]).toEqual([0, 0]);
});
