import { pendingInviteCode } from "@/lib/account/pendingInvite";
import { readSupSummary } from "@/lib/sup/readSupSummary";

import { inviteCodeFromUrl, referralUrl, rememberInviteFromUrl } from "./inviteCode";
import { friendInitial, inviteView } from "./inviteView";

const viewOf = (figures: object, signedIn = true) =>
  inviteView(readSupSummary({ balance: 0, entries: [], inviteCode: "", ...figures }), signedIn);

test.each([
  [referralUrl("ABCD2345"), "ABCD2345"],
  ["https://other.example/?ref=abcd2345", "ABCD2345"],
  ["https://other.example/i/%E0?ref=ABCD2345", null],
  ["/i/ABCD2345", null],
])("the code of %s is %s", (url, code) => expect(inviteCodeFromUrl(url)).toBe(code));

test("a link without a code leaves the remembered one alone", async () => {
  await rememberInviteFromUrl(referralUrl("ABCD2345"));
  await rememberInviteFromUrl("https://other.example/");
  expect(await pendingInviteCode()).toBe("ABCD2345");
});

test("only positive whole numbers replace the rule, and only when signed in", () => {
  const figures = { inviteReward: { nights: 5, windowDays: 0, sup: 2.5, friendSup: "9", helpedSup: -1 } };
  expect(viewOf(figures).rule).toMatchObject({ nights: 5, windowDays: 14, sup: 50, friendSup: 50, helpedSup: 30 });
  expect(viewOf(figures, false).rule.nights).toBe(3);
});

test("incomplete friends are filled in or dropped", () => {
  const friend = { name: "Bo", joinedAt: "today" };
  const items = [
    friend,
    { ...friend, status: "night" },
    { ...friend, status: "rewarded", nights: 0 },
    null,
    { name: "X" },
  ];
  const { friends, totals } = viewOf({ appInvites: { items: [...items, { ...friend, nights: 7 }] }, inviteTotals: {} });
  expect(friends?.items.map(({ status, nights }) => `${status} ${nights}`).join()).toBe(
    "joined 0,night 1,rewarded 3,joined 3",
  );
  expect([friends?.joined, friends?.rewarded, totals]).toEqual([4, 1, { sup: 0 }]);
});

test.each([
  [{}, null],
  [{ invites: { completedApp: 3 } }, 3],
  [{ invites: { completedApp: 1 }, invitees: [{ status: "rewarded" }, { status: "rewarded" }, {}] }, 2],
])("%j has %s rewarded friends", (figures, rewarded) => expect(viewOf(figures).rewarded).toBe(rewarded));

test("a friend's initial is a whole character", () => {
  expect(["𠮷田", " 😴 Mia", "ada", " "].map(friendInitial)).toEqual(["𠮷", "😴", "A", ""]);
});
