import { useEffect, useMemo } from "react";

import { useI18n } from "@/i18n/language";
import type { Locale } from "@/i18n/locale";
import { useAuth } from "@/lib/account/auth";
import { isSessionExpired } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";

import { reportEmailActivity } from "./api";
import { createEmailActivityReporter } from "./emailActivityReporter";

const TICK_MS = 60_000;

export function EmailActivitySync() {
  const { session, invalidateSession } = useAuth();
  const { online, active, revision } = useConnectivity();
  const { locale } = useI18n();
  const token = session?.token;

  const reporter = useMemo(
    () =>
      token
        ? createEmailActivityReporter<Locale>({
            send: (language, signal) => reportEmailActivity(token, language, signal),
            expired: isSessionExpired,
            unauthorized: () => void invalidateSession(token),
          })
        : null,
    [token, invalidateSession],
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
