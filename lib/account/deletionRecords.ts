import { captureStorageRecovery } from "@/lib/app/errorReporting";
import * as json from "@/lib/json/readers";
import { secureStore } from "@/native/secureStore";

import type { DeletionReceipt, DeletionStatus } from "./types";

export const RECEIPT_KEY = "zevivu.accountDeletion.v1";
/** A finished deletion is remembered a little longer than the server takes to purge everything. */
const DONE_RECEIPT_MS = 44 * 24 * 60 * 60 * 1000;

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
const SECRET = /^[0-9a-f]{64}$/;

const readStatus = json.object<DeletionStatus>({
  requestId: json.string,
  status: json.oneOf(["scheduled", "purging", "complete", "cancelled"]),
  purgeAfter: json.instant,
  completedAt: (value) => (value === null ? null : json.instant(value)),
});

const readReceipt = json.object({
  recordedAt: json.or(json.number, null),
  userId: json.either(json.oneOf(["guest"]), json.matching(UUID)),
  requestId: json.or(json.matching(UUID), null),
  secret: json.or(json.matching(SECRET), null),
  phase: json.oneOf(["requesting", "accepted", "done"]),
  deletion: json.unknown,
});

function statusOf(value: unknown, requestId?: string | null): DeletionStatus | null {
  const status = json.or(readStatus, null)(value);
  return !requestId || status?.requestId === requestId ? status : null;
}

/** The server's record; fails with "deletion_invalid" when it isn't one, or of another request. */
export function parseDeletionStatus(value: unknown, requestId?: string | null): DeletionStatus {
  const status = statusOf(value, requestId);
  if (!status) throw new Error("deletion_invalid");
  return status;
}

export function parseDeletionReceipt(text: string, now = Date.now()): DeletionReceipt | null {
  const stored = json.parseOr(text, readReceipt, null);
  if (!stored) return null;
  const { recordedAt, userId, requestId, secret, phase } = stored;
  // Without both, nobody can ask the server what became of the request.
  if (phase === "requesting" && (!requestId || !secret)) return null;
  const deletion = statusOf(stored.deletion, requestId);
  return { recordedAt: recordedAt ?? now, userId, requestId, secret, phase, ...(deletion && { deletion }) };
}

export function saveDeletionReceipt(receipt: DeletionReceipt | null): Promise<void> {
  return receipt ? secureStore.setItem(RECEIPT_KEY, JSON.stringify(receipt)) : secureStore.deleteItem(RECEIPT_KEY);
}

export async function loadDeletionReceipt(): Promise<DeletionReceipt | null> {
  const text = await secureStore.getItem(RECEIPT_KEY);
  if (!text) return null;
  const receipt = parseDeletionReceipt(text);
  if (!receipt) captureStorageRecovery("deletion_receipt_invalid");
  const outdated = receipt?.phase === "done" && Date.now() - receipt.recordedAt > DONE_RECEIPT_MS;
  if (receipt && !outdated) return receipt;
  await secureStore.deleteItem(RECEIPT_KEY).catch(() => undefined);
  return null;
}
