import { api } from "@/lib/http/api";

import { fetchBoxes } from "./api";

jest.mock("@/lib/http/api", () => ({ api: jest.fn() }));

const BOND = { points: 9, level: 2, progress: 2, step: 7 };

test.each([
  [
    { boxes: [], bond: { ...BOND, points: "9" } },
    { boxes: [], companion: null, bond: null },
  ],
  [{ boxes: [], bond: { ...BOND, counts: { routines: 3 } } }, { bond: { counts: { nights: 0, plans: 3 } } }],
  [{ boxes: [], bond: { ...BOND, counts: { plans: 0, routines: 3 } } }, { bond: { counts: { plans: 0 } } }],
  [
    { boxes: [null, { id: "b", status: "opened", ipId: "rudu-comet" }], companion: { ipId: "rudu-comet" } },
    { boxes: [{ id: "b", ipId: null }], companion: null },
  ],
])("reads %j", async (reply, read) => {
  jest.mocked(api).mockResolvedValue(reply);
  expect(await fetchBoxes("token")).toMatchObject(read);
});
