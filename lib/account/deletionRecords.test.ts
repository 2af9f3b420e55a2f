import { DAY } from "@/lib/time/durations";
import { secureStore } from "@/native/secureStore";

import { loadDeletionReceipt, parseDeletionReceipt, RECEIPT_KEY } from "./deletionRecords";

jest.mock("@/native/secureStore", () => jest.requireActual("@/native/secureStore/inMemory"));

const requestId = "0b0b0b0b-0000-4000-8000-000000000002";
const receipt = {
  recordedAt: 1,
  userId: "0A0A0A0A-0000-4000-8000-000000000001",
  requestId,
  secret: "5e".repeat(32),
  phase: "requesting",
};
const deletion = { requestId, status: "scheduled", purgeAfter: "2026-03-08T00:00:00Z", completedAt: null };

test.each([
  ["a whole receipt", { ...receipt, deletion }, { ...receipt, deletion }],
  ["a guest's wipe", { ...receipt, userId: "guest", requestId: null, secret: null, phase: "done" }, { phase: "done" }],
  ["a deletion of another request", { ...receipt, deletion: { ...deletion, requestId: "other" } }, receipt],
  ["a deletion without completedAt", { ...receipt, deletion: { ...deletion, completedAt: undefined } }, receipt],
  ["a lost time", { ...receipt, recordedAt: "soon" }, { ...receipt, recordedAt: 7 }],
  ["a request without its secret", { ...receipt, secret: "5E".repeat(32) }, null],
  ["a strange user", { ...receipt, userId: "ada" }, null],
  ["a list", [receipt], null],
])("reads %s", (_what, stored, expected) => {
  const parsed = parseDeletionReceipt(JSON.stringify(stored), 7);
  if (expected) expect(parsed).toMatchObject(expected);
  else expect(parsed).toBeNull();
  expect(parsed?.deletion).toEqual((expected as { deletion?: unknown } | null)?.deletion);
});

test.each([
  ["43 days", 43, true],
  ["45 days", 45, false],
])("a finished deletion of %s ago is remembered: %d", async (_age, days, kept) => {
  await secureStore.setItem(
    RECEIPT_KEY,
    JSON.stringify({ ...receipt, phase: "done", recordedAt: Date.now() - days * DAY }),
  );
  expect((await loadDeletionReceipt()) !== null).toBe(kept);
  expect((await secureStore.getItem(RECEIPT_KEY)) !== null).toBe(kept);
});
