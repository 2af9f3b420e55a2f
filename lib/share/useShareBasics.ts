import { useRef, useState } from "react";
import type { ScrollView } from "react-native";

import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { useProfile } from "@/lib/account/profile";
import { useApp } from "@/lib/night/app";
import type { BuddyId } from "@/lib/night/types";

/** Whose image it is; without a name it has no name line. */
export type ImageOwner = { name: string | null; buddyId: BuddyId | null };

/** What every share screen holds: the view to capture, the name switch, and whose image it is. */
export function useShareBasics() {
  const { t } = useI18n();
  const { session } = useAuth();
  const { profile } = useProfile();
  const { buddyId } = useApp();
  const imageRef = useRef<ScrollView>(null);
  const [showName, setShowName] = useState(true);
  const name = profile?.nickname?.trim() || profile?.displayName?.trim() || t(session ? "you" : "guestAccount");
  const common: ImageOwner = { name: showName ? name : null, buddyId };
  return { imageRef, showName, setShowName, common };
}
