import { useI18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { useAction } from "@/lib/app/useAction";
import { showDialog } from "@/ui/dialogQueue";

import { shopErrorKey } from "./shop";

/** One purchase or use of a card at a time; whatever comes of it is said in dialogs under one title. */
export function useShopAction(title: TranslationKey) {
  const { t } = useI18n();
  const action = useAction();

  const say = (message: string) => showDialog(t(title), message);
  const sayFailure = (failure: unknown) => say(t(shopErrorKey(failure)));
  const run = (request: () => Promise<unknown>, onFailure: (failure: unknown) => void = sayFailure) =>
    void action.run(() => request().catch(onFailure), "networkError");
  const confirm = (question: string, onPress: () => void) =>
    showDialog(t(title), question, [
      { text: t("supCardUse"), onPress },
      { text: t("cancel"), style: "cancel" },
    ]);
  return { busy: action.busy, run, confirm, say, sayFailure };
}
