import { normalizeInviteCode } from "@/lib/challenge/rewardRules";

/** People write a dorm's code with spaces and hyphens; otherwise it looks like an invite code. */
export function normalizeDormCode(value: unknown): string | null {
  return typeof value === "string" ? normalizeInviteCode(value.replace(/[\s-]/g, "")) : null;
}
