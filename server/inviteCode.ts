import { createHash } from "node:crypto";

import { INVITE_CODE_ALPHABET, INVITE_CODE_LENGTH } from "@/lib/account/inviteCode";

import type { Account } from "./world";

export function inviteCodeOf({ id }: Pick<Account, "id">): string {
  const bytes = createHash("sha256").update(id).digest().subarray(0, INVITE_CODE_LENGTH);
  return [...bytes].map((byte) => INVITE_CODE_ALPHABET[byte % INVITE_CODE_ALPHABET.length]).join("");
}
