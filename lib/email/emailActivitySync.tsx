import { useEffect, useMemo } from "react";

import { useI18n } from "@/i18n/language";
import type { Locale } from "@/i18n/locale";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useConnectivity } from "@/lib/app/connectivity";

import { reportEmailActivity } from "./api";
import { createEmailActivityReporter } from "./emailActivityReporter";

const TICK_MS = 60_000;

export function EmailActivitySync() {
  const signedIn = useSignedIn();
  const { online, active, revision } = useConnectivity();
  const { locale } = useI18n();

  const reporter = useMemo(
    () =>
      signedIn &&
      createEmailActivityReporter<Locale>({
        send: (language, signal) => reportEmailActivity(signedIn.token, language, signal),
        onFailure: signedIn.endIfExpired,
      }),
    [signedIn],
  );

  useEffect(() => {
    if (!reporter || !online || !active) return undefined;
    void reporter.report(locale);
    const tick = setInterval(() => void reporter.report(locale), TICK_MS);
    return () => {
      clearInterval(tick);
      reporter.cancel();
    };
  }, [reporter, online, active, revision, locale]);

  return null;
}
