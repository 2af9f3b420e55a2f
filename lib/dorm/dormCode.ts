import {
  INVITE_CODE_ALPHABET as DORM_CODE_ALPHABET,
  INVITE_CODE_LENGTH as DORM_CODE_LENGTH,
  normalizeInviteCode,
} from "@/lib/account/inviteCode";

const CODE_IN_LINK = /(?:[?&]code=|\/d\/)([A-Za-z0-9]{8})(?![A-Za-z0-9])/;

/** People write a dorm's code with spaces and hyphens; otherwise it looks like an invite code. */
export function normalizeDormCode(value: unknown): string | null {
  return typeof value === "string" ? normalizeInviteCode(value.replace(/[\s-]/g, "")) : null;
}

function typingDormCode(text: string): string {
  const usable = [...text.toUpperCase()].filter((character) => DORM_CODE_ALPHABET.includes(character));
  return usable.slice(0, DORM_CODE_LENGTH).join("");
}

/** As much of a code as a pasted link or the typing so far holds. */
export function dormCodeFromText(text: string): string {
  return typingDormCode(CODE_IN_LINK.exec(text)?.[1] ?? text);
}
