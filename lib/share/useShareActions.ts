import { useI18n } from "@/i18n/language";
import { errorKey } from "@/lib/app/appError";
import { useAction } from "@/lib/app/useAction";
import { useTell } from "@/lib/app/useTell";

import { type ImageRef, savedText, saveSleepScoreImage } from "./shareImage";

/** Share and Save, one at a time. A share shows nothing of how it went; a save always does. */
export function useShareActions(imageRef: ImageRef, shareImage: () => Promise<unknown>) {
  const { t } = useI18n();
  const { busy, run } = useAction();
  const tell = useTell();

  const saveAndTell = () =>
    saveSleepScoreImage(imageRef).then(
      () => tell(t(savedText("highlightSavedToPhotos"))),
      (failure: unknown) => tell(t(errorKey(failure, "shareImageSaveFailed"))),
    );

  return {
    busy,
    share: () => void run(shareImage, "shareImageSaveFailed"),
    save: () => void run(saveAndTell, "shareImageSaveFailed"),
  };
}
