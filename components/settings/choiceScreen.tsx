import { type TranslationKey, useI18n } from "@/i18n/language";
import { useAction } from "@/lib/app/useAction";
import { Page } from "@/ui/page";
import { RadioGroup, type RadioOption } from "@/ui/radioGroup";
import { ErrorText, Note } from "@/ui/text";

type ChoiceScreenProps<Value extends string> = {
  title: string;
  description: string;
  descriptionFirst?: boolean;
  options: readonly RadioOption<Value>[];
  selected: Value;
  save: (value: Value) => Promise<void>;
  saveError: TranslationKey;
};

/** One setting, one screen: a tap saves the choice, and the whole app follows at once. */
export function ChoiceScreen<Value extends string>(props: ChoiceScreenProps<Value>) {
  const { title, description, descriptionFirst = false, options, selected, save, saveError } = props;
  const { t } = useI18n();
  const { busy, error, run } = useAction();

  const choose = (value: Value) => {
    if (value !== selected) void run(() => save(value), saveError);
  };
  const about = <Note>{description}</Note>;
  return (
    <Page gap={12} title={title}>
      {descriptionFirst && about}
      <RadioGroup disabled={busy} label={title} onChange={choose} options={options} value={selected} />
      {!descriptionFirst && about}
      {error && <ErrorText>{t(error)}</ErrorText>}
    </Page>
  );
}
