import { useEffect, useRef, useState } from "react";

import { useI18n } from "@/i18n/language";
import { AppError, errorKey } from "@/lib/app/appError";
import { useAction } from "@/lib/app/useAction";
import { api } from "@/lib/http/api";
import { usePalette } from "@/ui/theme";

import { useAuth } from "./auth";
import { parseDeletionStatus } from "./deletionRecords";
import { requireDeletionBinary } from "./deviceWipe";
import { type DeletionProof, type Provider, verifyAppleForDeletion, verifyGoogleForDeletion } from "./providerSignIn";
import type { DeletionStatus } from "./types";

/** A proven identity, good for the sign-in (or for nobody signed in) under which it was proven. */
type Verification = DeletionProof & { token: string | null; deletion: DeletionStatus | null };

type DeletionContext = { userId: string; deletion?: unknown; graceDays: number };

const FALLBACK = "accountDeleteUnavailable";
const USUAL_GRACE_DAYS = 7;

/** Deleting an account, and taking that back: both need a fresh proof of who asks. */
export function useAccountDeletion() {
  const { session, deletion, deleteAccount, clearDeletionReceipt } = useAuth();
  const { locale } = useI18n();
  const { bg } = usePalette();
  const { busy, error, setError, run } = useAction();
  const { receipt } = deletion;
  const token = session?.token ?? null;

  const [graceDays, setGraceDays] = useState(USUAL_GRACE_DAYS);
  const [status, setStatus] = useState(receipt?.deletion ?? null);
  const [verification, setVerification] = useState<Verification | null>(null);
  const [restored, setRestored] = useState(false);
  /** Grows with every verification and every change of the sign-in: an older one's result is dropped. */
  const generation = useRef(0);
  const verified = verification?.token === token ? verification : null;

  useEffect(() => {
    const cancel = new AbortController();
    generation.current += 1;
    api<{ graceDays: number }>("/account-deletion/options", { signal: cancel.signal }).then(
      (options) => !cancel.signal.aborted && setGraceDays(options.graceDays),
      (failure: unknown) => !cancel.signal.aborted && setError(errorKey(failure, FALLBACK)),
    );
    return () => {
      generation.current += 1;
      cancel.abort();
    };
  }, [token, setError]);

  useEffect(() => {
    if (!receipt?.requestId || !receipt.secret) return undefined;
    const { requestId, secret } = receipt;
    const cancel = new AbortController();
    const load = async () => {
      try {
        const reply = await api(`/account-deletions/${requestId}`, { token: secret, signal: cancel.signal });
        if (!cancel.signal.aborted) setStatus(parseDeletionStatus(reply, requestId));
      } catch (failure) {
        if (!cancel.signal.aborted) setError(errorKey(failure, FALLBACK));
      }
    };
    void load();
    return () => cancel.abort();
  }, [receipt, setError]);

  const verify = (provider: Provider = session?.loginMethod ?? "google") =>
    run(async () => {
      const own = ++generation.current;
      const prove = provider === "apple" ? verifyAppleForDeletion : verifyGoogleForDeletion;
      const proven = await prove(locale, bg, token ?? undefined);
      if (!proven || own !== generation.current) return;
      if (session && session.user.id !== proven.userId) throw new AppError("accountDeletionIdentityMismatch");

      const { proof } = proven;
      const context = await api<DeletionContext>("/account-deletion/context", { method: "POST", body: { proof } });
      if (own !== generation.current) return;
      if (context.userId !== proven.userId) throw new AppError("accountDeletionIdentityMismatch");
      const pending = context.deletion ? parseDeletionStatus(context.deletion) : null;
      setVerification({ ...proven, token, deletion: pending });
      setStatus(pending);
      setGraceDays(context.graceDays);
    }, FALLBACK);

  const submit = (immediate: boolean) =>
    run(async () => {
      requireDeletionBinary();
      if (!verified) throw new AppError("accountDeleteReauthenticate");
      await deleteAccount(verified.userId, verified.proof, immediate);
    }, FALLBACK);

  const cancel = () =>
    run(async () => {
      if (!verified?.deletion) throw new AppError("accountDeleteReauthenticate");
      const { requestId } = verified.deletion;
      const path = `/account-deletions/${encodeURIComponent(requestId)}/cancel`;
      const reply = await api(path, { method: "POST", body: { proof: verified.proof, confirm: true } });
      await clearDeletionReceipt();
      setStatus(parseDeletionStatus(reply, requestId));
      setVerification(null);
      setRestored(true);
    }, FALLBACK);

  return { graceDays, status, busy, error, restored, verified, verify, submit, cancel };
}
