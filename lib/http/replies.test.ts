import { fetchGraceDays, loadCloudProfile } from "@/lib/account/api";
import { fetchMyDorm, joinDorm } from "@/lib/dorm/api";
import { MalformedJson } from "@/lib/json/readers";
import { fetchSup } from "@/lib/sup/api";

import { api } from "./api";

jest.mock("./api", () => ({ api: jest.fn() }));

test.each([
  ["a nickname that is no text", () => loadCloudProfile("t"), { profile: { displayName: "Mina", nickname: {} } }],
  ["deletion options of null", () => fetchGraceDays(new AbortController().signal), null],
  ["a dorm without members", () => fetchMyDorm("t"), { dorm: { id: "d" } }],
  ["a wallet without a balance", () => fetchSup("t"), { weekBalance: 0, entries: [], inviteCode: "A" }],
])("%s is a failed load", async (_what, load, reply) => {
  jest.mocked(api).mockResolvedValue(reply);
  await expect(load()).rejects.toThrow(MalformedJson);
});

test("a dorm's action that worked may say nothing of the dorm, and no dorm may be left out", async () => {
  jest.mocked(api).mockResolvedValue({});
  expect([await joinDorm("t", "ABCD2345"), await fetchMyDorm("t")]).toEqual([null, null]);
});
