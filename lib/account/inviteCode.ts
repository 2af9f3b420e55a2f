/** Without look-alike characters. */
export const INVITE_CODE_ALPHABET = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";

export const INVITE_CODE_LENGTH = 8;

export function normalizeInviteCode(value: unknown): string | null {
  if (typeof value !== "string") return null;
  const code = value.trim().toUpperCase();
  const known = [...code].every((letter) => INVITE_CODE_ALPHABET.includes(letter));
  return known && code.length === INVITE_CODE_LENGTH ? code : null;
}
