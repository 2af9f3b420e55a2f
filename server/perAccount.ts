import type { Account } from "./world";

const allMemories: WeakMap<Account, unknown>[] = [];

/** What one area of the server remembers of each account; it goes when the account is deleted. */
export function perAccount<T>(create: () => T): (account: Account) => T {
  const memories = new WeakMap<Account, T>();
  allMemories.push(memories);
  return (account) => {
    const memory = memories.get(account) ?? create();
    memories.set(account, memory);
    return memory;
  };
}

export function forgetAccount(account: Account): void {
  for (const memories of allMemories) memories.delete(account);
}
