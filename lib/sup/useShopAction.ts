import { useI18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { useAction } from "@/lib/app/useAction";
import { useQuestion } from "@/lib/app/useQuestion";
import { useTell } from "@/lib/app/useTell";

import { shopErrorKey } from "./shop";

/** One purchase or use of a card at a time; whatever comes of it is said in dialogs under one title. */
export function useShopAction(title: TranslationKey) {
  const { t } = useI18n();
  const action = useAction();
  const ask = useQuestion();
  const tell = useTell();

  const say = (message: string) => tell(t(title), message);
  const sayFailure = (failure: unknown) => say(t(shopErrorKey(failure)));
  const run = (request: () => Promise<unknown>, onFailure: (failure: unknown) => void = sayFailure) =>
    void action.run(() => request().catch(onFailure), "networkError");
  const confirm = (question: string, onPress: () => void) =>
    ask(t(title), question, [
      { text: t("supCardUse"), onPress },
      { text: t("cancel"), style: "cancel" },
    ]);
  return { busy: action.busy, run, confirm, say, sayFailure };
}
