import { useI18n } from "@/i18n/language";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { clockDate, minuteOfDay } from "@/lib/time/clockTime";
import { AlarmTimePicker } from "@/ui/alarmTimePicker";

export function BedtimePicker({ editor, onClose }: { editor: PlanEditor; onClose: () => void }) {
  const { t } = useI18n();
  const save = (time: Date) => {
    editor.setBedtime(minuteOfDay(time));
    onClose();
  };
  return (
    <AlarmTimePicker
      onCancel={onClose}
      onSave={save}
      title={t("bedtimeTargetLabel")}
      value={clockDate(editor.bedtime)}
    />
  );
}
