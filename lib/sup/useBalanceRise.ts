import { useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";

import { useSupSummary } from "./supSummary";

/** The latest rise of the balance, until it is cleared. A first balance and another account's are none. */
export function useBalanceRise() {
  const owner = useSignedIn()?.userId;
  const balance = useSupSummary().data?.balance;
  const [last, setLast] = useState({ owner, balance });
  const [rise, setRise] = useState<{ id: number; amount: number } | null>(null);

  if (owner !== last.owner || balance !== last.balance) {
    setLast({ owner, balance });
    const amount = balance !== undefined && last.balance !== undefined ? balance - last.balance : 0;
    if (owner === last.owner && amount > 0) setRise({ id: (rise?.id ?? 0) + 1, amount });
  }
  return { rise, clear: () => setRise(null) };
}
