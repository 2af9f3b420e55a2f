import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { useProfile } from "@/lib/account/profile";
import { useSignedIn } from "@/lib/account/useSignedIn";

/** The name on a shared picture, null while its switch is off. */
export function useSharedName() {
  const { t } = useI18n();
  const { profile } = useProfile();
  const fallback = t(useSignedIn() ? "you" : "guestAccount");
  const [showName, setShowName] = useState(true);
  const name = profile?.nickname?.trim() || profile?.displayName.trim() || fallback;
  return { name: showName ? name : null, showName, setShowName };
}
