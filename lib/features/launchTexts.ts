import { useI18n } from "@/i18n/language";

import { useBattleSignup, useIpLaunch } from "./launchCountdown";

const SHORT_DATE = { month: "numeric", day: "numeric" } as const;

/** Null once sign-up has opened. */
export function useBattleSignupLabel(form: "note" | "cta"): string | null {
  const { t, formatDate } = useI18n();
  const signup = useBattleSignup();
  const launch = useIpLaunch();
  if (signup.launched) return null;
  const value0 = formatDate(signup.at, SHORT_DATE);
  if (form === "cta") return t("iplSignupCta", { value0 });
  return t("iplSignupNote", { value0, value1: formatDate(launch.at, SHORT_DATE) });
}

/** Null once the characters have arrived. */
function useIpLaunchText(key: "iplTag" | "ckxLaunchRule"): string | null {
  const { t, formatDate } = useI18n();
  const { launched, at } = useIpLaunch();
  return launched ? null : t(key, { value0: formatDate(at, SHORT_DATE) });
}

export const useIpLaunchTag = () => useIpLaunchText("iplTag");
export const useIpLaunchNote = () => useIpLaunchText("ckxLaunchRule");
