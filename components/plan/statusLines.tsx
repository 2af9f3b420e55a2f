import { useI18n } from "@/i18n/language";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { ErrorText } from "@/ui/text";

type StatusLinesProps = {
  editor: PlanEditor;
  /** They stay where they are: the page sees to it that they are seen. */
  lasting?: boolean;
};

export function StatusLines({ editor: { blocked, error }, lasting }: StatusLinesProps) {
  const { t } = useI18n();
  return (
    <>
      {blocked && <ErrorText lasting={lasting}>{t(blocked)}</ErrorText>}
      {error && <ErrorText lasting={lasting}>{t(error)}</ErrorText>}
    </>
  );
}
