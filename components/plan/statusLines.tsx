import { useI18n } from "@/i18n/language";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { ErrorText } from "@/ui/text";

export function StatusLines({ editor: { blocked, error } }: { editor: PlanEditor }) {
  const { t } = useI18n();
  return (
    <>
      {blocked && <ErrorText lasting>{t(blocked)}</ErrorText>}
      {error && <ErrorText>{t(error)}</ErrorText>}
    </>
  );
}
