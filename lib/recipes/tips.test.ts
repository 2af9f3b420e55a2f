import { ApiError, errorKey } from "@/lib/app/appError";

import { giveTip } from "./tips";

const mockTip = jest.fn();
const mockFetch = jest.fn();
jest.mock("./api", () => ({ tipRecipe: () => mockTip(), fetchRecipe: () => mockFetch() }));

const LOST = new TypeError("Network request failed");

test.each([
  ["booked, but its answer lost", LOST, { tipped: 20 }, 20],
  ["lost on its way there", LOST, { tipped: null }, "recipeTipError"],
  ["of unknown fate", LOST, null, "networkError"],
  ["refused", new ApiError(409, "insufficient_sup"), null, "supNotEnough"],
])("a tip %s", async (_fate, failure, you, shown) => {
  mockTip.mockRejectedValue(failure);
  mockFetch.mockImplementation(() => (you ? Promise.resolve({ you }) : Promise.reject(LOST)));
  expect(await giveTip("token", "id", 20).catch((error: unknown) => errorKey(error, "recipeTipError"))).toBe(shown);
});
