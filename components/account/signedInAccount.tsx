import { useI18n, type TranslationKey } from "@/i18n/language";
import { useProfile } from "@/lib/account/profile";
import type { Session } from "@/lib/account/types";
import { useCloudSync } from "@/lib/sync/cloudSync";
import type { SyncStatus } from "@/lib/sync/outbox";
import { SecondaryButton } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";

import { AccountText } from "./accountText";
import { NicknameEditor } from "./nicknameEditor";

const SYNC_TEXTS: Record<SyncStatus["phase"], TranslationKey> = {
  syncing: "cloudSyncing",
  pending: "cloudSyncPending",
  error: "cloudSyncFailed",
  idle: "cloudSyncComplete",
};

export function SignedInAccount({ session }: { session: Session }) {
  const { t } = useI18n();
  const { status, retrySync } = useCloudSync();
  const { profile } = useProfile();
  // Who signs in with Apple may keep the address private.
  const email = session.user.email || (profile?.displayName ?? "…");
  return (
    <>
      <AccountText>{t("accountPrivacy", { email })}</AccountText>
      <AccountText live>{t(SYNC_TEXTS[status.phase], { count: status.pendingNights })}</AccountText>
      {(status.phase === "error" || status.phase === "pending") && (
        <SecondaryButton label={t("retryCloudSync")} onPress={retrySync} />
      )}
      <ThemeGlass>
        <NicknameEditor />
      </ThemeGlass>
    </>
  );
}
