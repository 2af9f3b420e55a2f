import { useI18n } from "@/i18n/language";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { DEFAULT_MIX } from "@/lib/sound/mix";
import { SoundSettings } from "./soundSettings";
import { IconNote } from "./iconNote";
import { EditorColumn } from "./editorColumn";

const CLOCK = { ios: "clock", android: "schedule" } as const;

export function SoundPage({ editor }: { editor: PlanEditor }) {
  const { t } = useI18n();
  const { sound, autoSleep } = editor.plan;
  return (
    <EditorColumn editor={editor}>
      <SoundSettings
        autoSleep={autoSleep !== false}
        mix={sound ?? DEFAULT_MIX}
        onAutoSleep={editor.setAutoSleep}
        onMix={editor.setMix}
      />
      <IconNote icon="bell" text={t(editor.remindersOn ? "planReminderOn" : "planReminderOnSave")} />
      <IconNote icon={CLOCK} text={t("planReminderLocalTime")} />
    </EditorColumn>
  );
}
