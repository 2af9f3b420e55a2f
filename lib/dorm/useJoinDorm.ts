import { useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { AppError, isSessionExpired } from "@/lib/app/appError";
import { useRemoteResource } from "@/lib/app/remoteResource";

import { fetchDormInvite, joinDorm } from "./api";
import { dormCodeFromText, normalizeDormCode } from "./dormCode";
import { dormErrorKey } from "./errors";
import type { DormInvite } from "./types";
import { useMovingIn } from "./useMovingIn";

export type JoinDormState = ReturnType<typeof useJoinDorm>;

const single = (value: unknown) => (typeof value === "string" ? value : "");

function inDormWords(failure: unknown): never {
  throw isSessionExpired(failure) ? failure : new AppError(dormErrorKey(failure));
}

/** The code field, the preview of the code in it, and moving in. */
export function useJoinDorm(params: { code?: unknown; from?: unknown }) {
  const [input, setInput] = useState(() => dormCodeFromText(single(params.code)));
  const [refusal, setRefusal] = useState<{ code: string; error: TranslationKey } | null>(null);
  const code = normalizeDormCode(input) ?? "";
  const lookup = useRemoteResource<DormInvite>({
    key: `dorm-invite:${code}`,
    fetch: (token, signal) => fetchDormInvite(token, code, signal).catch(inDormWords),
    enabled: code !== "",
    fallback: "dmxErrNetwork",
  });
  const { moveIn, ...moving } = useMovingIn((error) => setRefusal({ code, error }));

  return {
    ...moving,
    input,
    type: (text: string) => setInput(dormCodeFromText(text)),
    complete: code !== "",
    lookup,
    refusal: refusal?.code === code ? refusal.error : null,
    join: () => {
      setRefusal(null);
      void moveIn((token) => joinDorm(token, code, single(params.from)));
    },
  };
}
