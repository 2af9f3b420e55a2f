import { parseCampaign } from "@/lib/campaigns/readers";
import type { Campaign, CampaignParticipation } from "@/lib/campaigns/types";
import { DAY, HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { keepNight } from "./accountNights";
import { campaignsOf, participationsOf } from "./campaigns";
import { moveClock } from "./clock";
import { inviteCodeOf } from "./inviteCode";
import { acceptInvite } from "./invites";
import { balanceOf, pay } from "./ledger";
import { livedIn } from "./seeds/livedIn";
import { type Account, accountNamed, addAccount } from "./world";

function setUp() {
  const { world, ask } = testServer(livedIn, "2026-03-04T09:00");
  const sleep = (account: Account, score: number) => {
    moveClock(world, 1000);
    const endedAt = world.now().toISOString();
    keepNight(
      world,
      account,
      testNight(endedAt, { sessionId: endedAt, score, durationMs: 8 * HOUR, sleepMs: 7 * HOUR }),
    );
    return participationsOf(world, account)[0];
  };
  const claim = (account: Account, entry?: CampaignParticipation) =>
    ask(account, `POST /campaigns/participations/${entry?.id}/claim`);
  return { world, ask, sleep, claim, mina: accountNamed(world, "Mina"), ada: addAccount(world) };
}

test("the first qualifying night takes the day, and a match is paid once, to its sleeper, in time", async () => {
  const { world, sleep, claim, mina, ada } = setUp();
  expect(sleep(ada, 47)).toBeUndefined();
  sleep(ada, 86);
  expect(await claim(ada, sleep(ada, 87))).toMatchObject({ code: "campaign_not_claimable" });

  const ben = addAccount(world);
  const won = sleep(ben, 87);
  const yesterdays = participationsOf(world, mina)[1];
  expect(await claim(ada, won)).toMatchObject({ status: 404 });
  expect(await claim(ben, won)).toEqual(await claim(ben, won));
  expect(balanceOf(ben)).toBe(20 + 30);
  moveClock(world, 3 * DAY);
  expect(await claim(mina, yesterdays)).toMatchObject({ code: "campaign_claim_expired" });
});

test("a campaign may ask for evenings with the plan finished; a night that falls short leaves the day open", () => {
  const { world, sleep, ada } = setUp();
  campaignsOf(world).forEach(({ settings }) => (settings.minPlanDays = 2));
  // Last night's evening is too late, and the eighth before it too early.
  for (const evening of ["2026-03-03", "2026-03-02", "2026-02-23"]) pay(world, ada, "quest_plan", evening);
  expect(sleep(ada, 86)).toBeUndefined();
  pay(world, ada, "quest_plan", "2026-02-24");
  expect(sleep(ada, 87)?.status).toBe("claimable");
});

test("nobody learns a digit before it is public", async () => {
  const { world, ask, sleep, claim, ada } = setUp();
  campaignsOf(world)[0]?.draws.forEach((draw) => (draw.publicAt = draw.admissionDeadline));
  const entry = sleep(ada, 87);
  expect(entry?.status).toBe("pending");
  expect(await claim(ada, entry)).toMatchObject({ code: "campaign_result_not_revealed" });
  const { campaigns } = await ask<{ campaigns: Campaign[] }>(null, "GET /campaigns");
  expect(campaigns.map(parseCampaign)).toEqual(campaigns);
  expect(campaigns[0]?.periods.find(({ key }) => key === "2026-03-04")?.parameters).toEqual({});
});

test.each([
  ["two nights", [1, 1], 0, "pending"],
  ["three nights on two days", [1, 0, 1], 0, "pending"],
  ["a third night that comes too late", [1, 1, 13], 0, "pending"],
  ["three nights and two more", [1, 1, 1, 1, 1], 50, "received"],
  ["three nights and four more", [1, 1, 1, 1, 1, 1, 1], 80, "received"],
])("an invited friend's %s", async (_name, gaps, sup, status) => {
  const { world, ask, sleep, ada } = setUp();
  const friend = addAccount(world);
  acceptInvite(world, friend, inviteCodeOf(ada));
  for (const days of gaps) {
    moveClock(world, days * DAY);
    sleep(friend, 20);
  }
  expect(await ask(ada, "GET /sup")).toMatchObject({ balance: sup, inviteTotals: { sup }, appInvites: { joined: 1 } });
  expect(await ask(friend, "GET /sup")).toMatchObject({ invitedReward: { status } });
});

test("five wallet-only friends earn rewards, a sixth doesn't, and other friends don't count toward that", () => {
  const { world, sleep, ada } = setUp();
  const methods = ["apple", "wallet", "wallet", "wallet", "wallet", "wallet", "wallet", "google"] as const;
  const friends = methods.map((loginMethod) => addAccount(world, { loginMethod }));
  friends.forEach((friend) => acceptInvite(world, friend, inviteCodeOf(ada)));
  for (let night = 0; night < 3; night += 1) {
    moveClock(world, DAY);
    friends.forEach((friend) => sleep(friend, 20));
  }
  expect(balanceOf(ada)).toBe(7 * 50);
});
