import { useIsFocused } from "expo-router";
import { SystemSettingsButton } from "@/components/settings/systemSettingsButton";
import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { hasStep } from "@/lib/plan/bedtimePlan";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { Button, SecondaryButton } from "@/ui/button";
import { DoneButton } from "@/ui/doneButton";

type EditorFooterProps = { editor: PlanEditor; view: "chat" | "form" | "sound"; onSoundPage: (shown: boolean) => void };

export function EditorFooter({ editor, view, onSoundPage }: EditorFooterProps) {
  const { t } = useI18n();
  const focused = useIsFocused();
  return (
    <>
      {view === "form" && hasStep(editor.plan, "sound") ? (
        <Button disabled={editor.busy} label={`${t("planNextSound")} →`} onPress={() => onSoundPage(true)} />
      ) : (
        <DoneButton
          disabled={editor.busy}
          label={t(view === "chat" ? "planChatSave" : "planSaveEnable")}
          onDone={focused ? () => goBack() : undefined}
          onPress={editor.save}
        />
      )}
      {view === "sound" && (
        <SecondaryButton label={t("planBackToEdit")} onPress={() => onSoundPage(false)} size="compact" />
      )}
      {editor.blocked && <SystemSettingsButton size="compact" />}
    </>
  );
}
