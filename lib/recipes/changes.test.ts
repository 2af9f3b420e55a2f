import { ApiError, errorKey } from "@/lib/app/appError";

import { adopt, deleteRecipe, giveTip, publish, saveRecipe, sendReport } from "./changes";
import { readRecipe } from "./recipe";
import { draftFromTemplate } from "./templates";

const mockCall = jest.fn();
const mockStored = jest.fn();
jest.mock("./api", () => {
  const change = () => mockCall();
  return {
    tipRecipe: change,
    adoptRecipe: change,
    postReport: change,
    publishRecipe: change,
    updateRecipe: change,
    hideRecipe: change,
    fetchRecipe: () => mockStored(),
    fetchRecipes: async () => [await mockStored()],
    fetchReports: async () => ({ reports: [await mockStored()] }),
  };
});

const LOST = new TypeError("Network request failed");
const BROKEN = new ApiError(502);
const GONE = new ApiError(404, "not_found");

async function outcome(work: Promise<unknown>) {
  return work.catch((failure: unknown) => errorKey(failure, "recipeTipError"));
}

test.each([
  ["booked, but its answer lost", LOST, { tipped: 20 }, 20],
  ["booked by a server that then broke", BROKEN, { tipped: 20 }, 20],
  ["lost on its way there", LOST, { tipped: null }, "recipeTipError"],
  ["of unknown fate", LOST, null, "networkError"],
  ["refused", new ApiError(409, "insufficient_sup"), { tipped: 20 }, "supNotEnough"],
  ["for a deleted recipe", GONE, null, "recipeGone"],
])("a tip %s", async (fate, failure, you, shown) => {
  mockCall.mockRejectedValue(failure);
  mockStored.mockImplementation(() => (you ? Promise.resolve({ you }) : Promise.reject(LOST)));
  expect(await outcome(giveTip("token", fate, 20))).toBe(shown);
});

const draft = { ...draftFromTemplate("quickSleep"), name: "Rain  first", generated: undefined };
const own = readRecipe({
  ...draft,
  name: "Rain first",
  id: "id",
  status: "published",
  author: { id: "mina", displayName: "Mina" },
  mine: true,
  createdAt: "2026-03-04T09:00:00.000Z",
});
const verdict = { feeling: "great", phrases: ["one_week"] } as never;

test.each<[string, () => Promise<unknown>, unknown, unknown]>([
  ["an adoption", () => adopt("token", { id: "id", adopted: false }), { adopted: true }, { adopted: false }],
  ["a report", () => sendReport("token", "id", verdict), { mine: true, ...Object(verdict) }, { mine: false }],
  ["a new recipe", () => publish("token", "mina", draft), own, { ...own, tags: [] }],
  ["an edited recipe", () => saveRecipe("token", "id", draft), own, { ...own, tags: [] }],
  ["a deletion", () => deleteRecipe("token", "id"), GONE, own],
])("%s whose answer was lost has worked if the server holds it", async (_what, send, there, absent) => {
  mockCall.mockRejectedValue(LOST);
  const answers = [there, absent].map(async (stored) => {
    mockStored.mockImplementationOnce(() => (stored === GONE ? Promise.reject(GONE) : Promise.resolve(stored)));
    return send().then(
      () => "done",
      (failure: unknown) => failure,
    );
  });
  expect(await Promise.all(answers)).toEqual(["done", LOST]);
});

test.each<[string, () => Promise<unknown>, unknown]>([
  ["a new recipe", () => publish("token", "mina", draft), own],
  ["a tip", () => giveTip("token", "id", 20), { you: { tipped: 20 } }],
  ["a deletion", () => deleteRecipe("token", "id"), { ...own, status: "hidden" }],
])("%s that nobody answered for isn't sent again once the server holds it", async (_what, send, there) => {
  mockCall.mockRejectedValue(LOST);
  mockStored.mockRejectedValue(LOST);
  await expect(send()).rejects.toThrow("networkError");
  mockCall.mockClear().mockRejectedValue(new ApiError(409, "recipe_duplicate"));
  mockStored.mockResolvedValue(there);
  await expect(send()).resolves.toBeTruthy();
  expect(mockCall).not.toHaveBeenCalled();
  // The next one is a new wish.
  await expect(send()).rejects.toBeInstanceOf(ApiError);
});

test("a recipe that has gone since a tip that nobody answered is called gone", async () => {
  mockCall.mockRejectedValue(LOST);
  mockStored.mockRejectedValue(LOST);
  expect(await outcome(giveTip("token", "old", 20))).toBe("networkError");
  mockStored.mockRejectedValue(GONE);
  expect(await outcome(giveTip("token", "old", 20))).toBe("recipeGone");
});
