import { fetchGraceDays, loadCloudProfile } from "@/lib/account/api";
import { MalformedJson } from "@/lib/json/readers";
import { fetchSup } from "@/lib/sup/api";

import { api } from "./api";

jest.mock("./api", () => ({ api: jest.fn() }));

test.each([
  ["a nickname that is no text", () => loadCloudProfile("t"), { profile: { displayName: "Mina", nickname: {} } }],
  ["deletion options of null", () => fetchGraceDays(new AbortController().signal), null],
  ["a wallet without a balance", () => fetchSup("t"), { weekBalance: 0, entries: [], inviteCode: "A" }],
])("%s is a failed load", async (_what, load, reply) => {
  jest.mocked(api).mockResolvedValue(reply);
  await expect(load()).rejects.toThrow(MalformedJson);
});
