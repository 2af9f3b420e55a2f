import { useI18n } from "@/i18n/language";
import type { DeletionStatus } from "@/lib/account/types";
import type { useAccountDeletion } from "@/lib/account/useAccountDeletion";
import { PrimaryButton, SecondaryButton } from "@/ui/button";
import { showDialog } from "@/ui/dialogQueue";

type DeletionChoicesProps = {
  deletion: ReturnType<typeof useAccountDeletion>;
  /** The account's deletion is already scheduled. */
  pending: DeletionStatus | null;
};

/** What somebody who has proven who they are can do: delete the account, or keep it after all. */
export function DeletionChoices({ deletion, pending }: DeletionChoicesProps) {
  const { t } = useI18n();
  const { graceDays, busy, submit, cancel } = deletion;
  const days = { days: graceDays };

  const confirm = (title: string, message: string, action: string, onPress: () => unknown, destructive = true) =>
    showDialog(title, message, [
      { text: t("cancel"), style: "cancel" },
      { text: action, style: destructive ? "destructive" : undefined, onPress },
    ]);
  const askToDelete = (immediate: boolean) => {
    const consequence = immediate ? t("accountDeleteNowBody") : t("accountDeleteBody", days);
    const action = immediate ? t("accountDeleteNow") : t("accountDeleteConfirm", days);
    confirm(t("accountDeleteTitle"), `${consequence}\n\n${t("accountDeleteLocal")}`, action, () => submit(immediate));
  };
  const askToRestore = () => {
    const title = t("accountDeleteRestore");
    confirm(title, t("accountDeleteRestoreBody"), title, cancel, false);
  };

  if (!pending) {
    return (
      <>
        <PrimaryButton label={t("accountDeleteConfirm", days)} disabled={busy} onPress={() => askToDelete(false)} />
        <SecondaryButton label={t("accountDeleteNow")} disabled={busy} onPress={() => askToDelete(true)} />
      </>
    );
  }
  if (pending.status !== "scheduled") return null;
  return <SecondaryButton label={t("accountDeleteRestore")} disabled={busy} onPress={askToRestore} />;
}
