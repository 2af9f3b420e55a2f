import { captureStorageRecovery } from "@/lib/app/errorReporting";
import { secureStore } from "@/native/secureStore";

import type { DeletionReceipt, DeletionStatus } from "./types";

export const RECEIPT_KEY = "zevivu.accountDeletion.v1";
/** A finished deletion is remembered a little longer than the server takes to purge everything. */
const DONE_RECEIPT_MS = 44 * 24 * 60 * 60 * 1000;

const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
const SECRET = /^[0-9a-f]{64}$/;
const STATUSES: readonly unknown[] = ["scheduled", "purging", "complete", "cancelled"];
const PHASES: readonly unknown[] = ["requesting", "accepted", "done"];

function isInstant(value: unknown): boolean {
  return typeof value === "string" && !Number.isNaN(Date.parse(value));
}

function isMatch(value: unknown, pattern: RegExp): value is string {
  return typeof value === "string" && pattern.test(value);
}

/** The server's record as it came; fails with "deletion_invalid" when it isn't one, or of another request. */
export function parseDeletionStatus(value: unknown, requestId?: string | null): DeletionStatus {
  const record = (value ?? {}) as Partial<DeletionStatus>;
  const valid =
    typeof record.requestId === "string" &&
    (!requestId || record.requestId === requestId) &&
    STATUSES.includes(record.status) &&
    isInstant(record.purgeAfter) &&
    (record.completedAt === null || isInstant(record.completedAt));
  if (!valid) throw new Error("deletion_invalid");
  return value as DeletionStatus;
}

function keptDeletion(value: unknown, requestId: string | null): DeletionStatus | null {
  try {
    return parseDeletionStatus(value, requestId);
  } catch {
    return null;
  }
}

function parseRecord(text: string): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === "object" && value !== null && !Array.isArray(value) ? { ...value } : null;
  } catch {
    return null;
  }
}

export function parseDeletionReceipt(text: string, now = Date.now()): DeletionReceipt | null {
  const record = parseRecord(text);
  if (!record || !PHASES.includes(record.phase)) return null;
  if (record.userId !== "guest" && !isMatch(record.userId, UUID)) return null;
  const phase = record.phase as DeletionReceipt["phase"];
  const requestId = isMatch(record.requestId, UUID) ? record.requestId : null;
  const secret = isMatch(record.secret, SECRET) ? record.secret : null;
  // Without both, nobody can ask the server what became of the request.
  if (phase === "requesting" && (!requestId || !secret)) return null;
  const deletion = keptDeletion(record.deletion, requestId);
  const recordedAt = Number.isFinite(record.recordedAt) ? (record.recordedAt as number) : now;
  return { recordedAt, userId: record.userId, requestId, secret, phase, ...(deletion && { deletion }) };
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
