import { ApiError } from "@/lib/app/appError";
import { testCampaign, testEntry, testId } from "@/testing/testCampaign";

import { createCampaignStore } from "./campaignStore";
import type { CampaignData, CampaignParticipation } from "./types";

const ENTRY = testEntry();
const PAID = testEntry({ status: "claimed", canClaim: false, ledgerId: testId(5) });
const dataWith = (entry: CampaignParticipation): CampaignData => ({
  campaigns: [testCampaign()],
  participations: [entry],
  missing: [],
});

function later<T>() {
  let give: (value: T) => void = () => undefined;
  const promise = new Promise<T>((resolve) => (give = resolve));
  return { promise, give };
}

async function loadedStore() {
  const services = {
    load: jest.fn(async (_signal: AbortSignal, _ids: string[]) => dataWith(ENTRY)),
    claim: jest.fn(async () => PAID),
    unauthorized: jest.fn(),
    rewarded: jest.fn(),
  };
  const store = createCampaignStore(services);
  store.setAvailable(true);
  await Promise.all([store.refresh(), store.refresh()]);
  expect(services.load).toHaveBeenCalledTimes(1);
  return { store, ...services };
}

test("a claim pays once, and a load from before it can't bring the entry back", async () => {
  const { store, load, rewarded } = await loadedStore();
  const stale = later<CampaignData>();
  load.mockReturnValueOnce(stale.promise).mockResolvedValue(dataWith(PAID));
  const staleLoad = store.refresh();
  const claimed = store.claim(ENTRY.id);
  await expect(store.claim(testId(8))).rejects.toThrow("campaignClaimBusy");
  await claimed;
  await store.refresh();
  stale.give(dataWith(ENTRY));
  await staleLoad;
  expect(store.snapshot()).toMatchObject({ data: dataWith(PAID), receipt: PAID, claiming: null, loading: false });
  expect(rewarded).toHaveBeenCalledTimes(1);
});

test("a claim that was cut off is settled by the next load, not by its late reply", async () => {
  const { store, load, claim, rewarded } = await loadedStore();
  const reply = later<CampaignParticipation>();
  claim.mockReturnValue(reply.promise);
  const claimed = store.claim(ENTRY.id);
  await Promise.resolve();
  store.setAvailable(false);
  reply.give(PAID);
  await expect(claimed).rejects.toThrow("campaignClaimUnconfirmed");
  expect(store.snapshot()).toMatchObject({ claiming: null, claimError: "campaignClaimUnconfirmed", receipt: null });

  load.mockResolvedValue(dataWith(PAID));
  store.setAvailable(true);
  await store.refresh();
  await store.refresh();
  expect(store.snapshot()).toMatchObject({ claimError: null, receipt: PAID });
  expect(rewarded).toHaveBeenCalledTimes(1);
});

test.each([
  [new ApiError(500), "campaignClaimUnconfirmed", 0],
  [new ApiError(409, "campaign_claim_expired"), "campaignExpired", 0],
  [new ApiError(401), "sessionExpired", 1],
])("a claim that fails with %s says %s", async (failure, claimError, signOuts) => {
  const { store, claim, unauthorized } = await loadedStore();
  claim.mockRejectedValue(failure);
  await expect(store.claim(ENTRY.id)).rejects.toBe(failure);
  expect(store.snapshot()).toMatchObject({ claimError, claiming: null });
  expect(unauthorized).toHaveBeenCalledTimes(signOuts);
});

test("a campaign that isn't listed is asked for, and a failed load keeps what there was", async () => {
  const { store, load } = await loadedStore();
  load.mockRejectedValue(new TypeError("Failed to fetch"));
  store.ensureCampaign(testId(1));
  store.ensureCampaign(testId(9));
  await store.refresh();
  expect(load.mock.calls.map(([, ids]) => ids)).toEqual([[], [testId(9)]]);
  expect(store.snapshot()).toMatchObject({ data: dataWith(ENTRY), error: "campaignLoadFailed", loading: false });
});
