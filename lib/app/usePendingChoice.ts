import { useState } from "react";

import type { TranslationKey } from "@/i18n/translate";

import { useAction } from "./useAction";

export type ChoiceProps<T> = { initial: T; onClose: () => void; onSave: (choice: T) => Promise<unknown> };

/** What is picked in a sheet: kept through a failed save, and dropped whenever the sheet closes. */
export function usePendingChoice<T>({ initial, onClose, onSave }: ChoiceProps<T>, fallback: TranslationKey) {
  const [pending, setPending] = useState<{ choice: T } | null>(null);
  const { busy, error, setError, run } = useAction();
  const choice = pending ? pending.choice : initial;

  const close = () => {
    setPending(null);
    setError(null);
    onClose();
  };
  const save = async () => {
    if (await run(() => onSave(choice), fallback)) close();
  };
  return { choice, choose: (next: T) => setPending({ choice: next }), busy, error, save, close };
}
