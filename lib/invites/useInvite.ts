import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { shareText } from "@/lib/share/shareImage";
import { useSupSummary } from "@/lib/sup/supSummary";
import { shareWithAnalytics } from "@/lib/usage/usageEvents";
import { clipboard } from "@/native/clipboard";

import { referralUrl } from "./inviteCode";
import { inviteView } from "./inviteView";

/** The person's own invite: its figures, its code (empty until it is known) and the ways to pass it on. */
export function useInvite() {
  const { t } = useI18n();
  const signedIn = useSignedIn() !== null;
  const { data, error } = useSupSummary();
  const [copied, setCopied] = useState(false);
  const code = data?.inviteCode ?? "";
  const link = referralUrl(code);

  const shareInvite = () =>
    shareWithAnalytics("invite", () => shareText(t("inviteShareMessage", { code, link }))).catch(() => undefined);
  const copyLink = () =>
    clipboard.writeText(link).then(
      () => setCopied(true),
      () => shareText(link).catch(() => undefined),
    );

  return { view: inviteView(data, signedIn), signedIn, error, code, copied, shareInvite, copyLink };
}
