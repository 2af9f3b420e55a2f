import { useI18n } from "@/i18n/language";
import { errorKey } from "@/lib/app/appError";
import { useAction } from "@/lib/app/useAction";
import { showDialog } from "@/ui/dialogQueue";

import { type ImageRef, savedText, saveSleepScoreImage } from "./shareImage";

/** Share and Save, one at a time. A share shows nothing of how it went; a save always does. */
export function useShareActions(imageRef: ImageRef, shareImage: () => Promise<unknown>) {
  const { t } = useI18n();
  const { busy, run } = useAction();

  const saveAndTell = () =>
    saveSleepScoreImage(imageRef).then(
      () => showDialog(t(savedText("highlightSavedToPhotos"))),
      (failure: unknown) => showDialog(t(errorKey(failure, "shareImageSaveFailed"))),
    );

  return {
    busy,
    share: () => void run(shareImage, "shareImageSaveFailed"),
    save: () => void run(saveAndTell, "shareImageSaveFailed"),
  };
}
