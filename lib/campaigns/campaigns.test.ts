import { translate } from "@/i18n/translate";
import { ApiError } from "@/lib/app/appError";
import { api } from "@/lib/http/api";
import { testCampaign, testEntry, testId, testPeriod } from "@/testing/testCampaign";

import { claimCampaign, loadCampaignData } from "./api";
import { parseCampaign, parseCampaignParticipation } from "./readers";
import { campaignFocusPeriods, campaignHomeItems, campaignReminder, participationLabel } from "./rules";
import type { CampaignParticipation } from "./types";
import { campaignRuleTexts } from "./wording";

jest.mock("@/lib/http/api");

const tokyo = (time: string) => Date.parse(`2026-03-${time}+09:00`);
const { signal } = new AbortController();
const withPeriod = (change: object) => ({ ...testCampaign(), periods: [{ ...testPeriod(), ...change }] });

function serve(replies: Record<string, unknown>) {
  jest.mocked(api).mockImplementation(async (path) => {
    if (!(path in replies)) throw new ApiError(404);
    return replies[path];
  });
}

test.each<[string, unknown]>([
  ["a revealed digit that is none", withPeriod({ parameters: { targetDigit: 42 } })],
  ["a revealed digit of null", withPeriod({ parameters: { targetDigit: null } })],
  ["a negative count of winners", withPeriod({ revealed: false, winnerCount: -1 })],
  ["an unknown time zone", testCampaign({ timeZone: "Mars/Olympus" })],
  ["an impossible reward", testCampaign({ reward: { type: "sup", amount: 200_000 } })],
])("%s fails the whole load", async (_name, campaign) => {
  serve({ "/campaigns": { campaigns: [testCampaign(), campaign] } });
  await expect(loadCampaignData(undefined, signal)).rejects.toThrow("networkError");
});

test("nothing is believed before its time", () => {
  const early = withPeriod({ revealed: false, winnerCount: 12, parameters: { targetDigit: 42 } });
  expect(parseCampaign(early).periods[0]).toEqual(testPeriod({ revealed: false, parameters: {} }));
  expect(parseCampaignParticipation(testEntry({ status: "pending" })).canClaim).toBe(false);
});

test("pages are merged, and the campaigns of open entries are fetched though they are not listed", async () => {
  const open = testEntry({ claimDeadline: "2999-01-01T00:00:00Z" });
  serve({
    "/campaigns": { campaigns: [] },
    "/campaigns/me/participations": { participations: [testEntry({ status: "pending" })], nextCursor: testId(3) },
    [`/campaigns/me/participations?before=${testId(3)}`]: { participations: [open], nextCursor: null },
    [`/campaigns/${testId(1)}`]: { campaign: testCampaign() },
  });
  expect(await loadCampaignData("token", signal, ["../me", testId(9)])).toEqual({
    campaigns: [testCampaign()],
    participations: [open],
    missing: [testId(9)],
  });
});

test("a cursor that comes again ends the load, and an unpaid claim is no receipt", async () => {
  const page = { participations: [], nextCursor: testId(3) };
  serve({
    "/campaigns": { campaigns: [] },
    "/campaigns/me/participations": page,
    [`/campaigns/me/participations?before=${testId(3)}`]: page,
    [`/campaigns/participations/${testId(3)}/claim`]: { participation: testEntry({ status: "claimed" }) },
  });
  await expect(loadCampaignData("token", signal)).rejects.toThrow("networkError");
  await expect(claimCampaign("token", testId(3), signal)).rejects.toThrow("networkError");
});

test.each<[CampaignParticipation["status"] | null, string, string]>([
  [null, "03T23:59", "campaignScheduled"],
  [null, "05T05:59", "campaignNotEntered"],
  [null, "05T06:00", "campaignNoEntry"],
  ["pending", "04T08:00", "campaignScoreLocked"],
  ["claimable", "03T23:59", "campaignAwaitingReveal"],
  ["claimable", "06T23:59", "campaignClaimable"],
  ["claimable", "07T00:00", "campaignExpired"],
  ["not_matched", "07T00:00", "campaignNotMatched"],
  ["claimed", "07T00:00", "campaignClaimed"],
])("an entry that is %s reads at %s as %s", (status, time, label) => {
  const entry = status ? testEntry({ status }) : undefined;
  expect(participationLabel(testCampaign(), entry, testPeriod(), tokyo(time))).toBe(label);
});

test("the day is the campaign's, wherever the device is", () => {
  const second = testPeriod({ id: testId(4), startsAt: "2026-03-04T15:00Z", endsAt: "2026-03-05T15:00Z" });
  const campaign = testCampaign({ periods: [testPeriod(), second] });
  expect(campaignReminder(campaign, tokyo("04T00:30"))?.day).toBe("2026-03-04");
  expect(campaignFocusPeriods(campaign, tokyo("04T23:59"))).toMatchObject({ today: testPeriod(), next: second });
  expect(campaignFocusPeriods(campaign, tokyo("05T00:00"))).toEqual({ today: second, fallback: second });
});

test("a campaign that is over stays at home only while its reward waits", () => {
  const data = { campaigns: [testCampaign()], participations: [testEntry()], missing: [] };
  expect(campaignHomeItems(data, tokyo("06T12:00"))).toHaveLength(1);
  expect(campaignHomeItems(data, tokyo("07T00:00"))).toHaveLength(0);
});

test("rules without their numbers name none", () => {
  expect(campaignRuleTexts(testCampaign(), translate)).toEqual([
    translate("campaignOtherRules"),
    translate("campaignTimingRule"),
  ]);
});
