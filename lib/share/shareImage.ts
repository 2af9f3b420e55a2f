import type { RefObject } from "react";
import type { ScrollView } from "react-native";

import { type Translate, translate, type TranslationKey } from "@/i18n/translate";
import { AppError } from "@/lib/app/appError";
import { shareWithAnalytics } from "@/lib/usage/usageEvents";
import { pictures } from "@/native/pictures";
import type { ShareRequest, ShareResult } from "@/native/pictures/types";
import { showDialog } from "@/ui/dialogQueue";

/** The `scrollRef` of a `LongPreview`. */
export type ImageRef = RefObject<ScrollView | null>;
export type ShareContentType = Parameters<typeof shareWithAnalytics>[0];

/** Says where a picture or a video was saved; `inPhotos` is the text for a phone. */
export function savedText(inPhotos: TranslationKey): TranslationKey {
  return pictures.savedIn === "photos" ? inPhotos : "savedToDownloads";
}

export async function captureShareCard(ref: ImageRef): Promise<string> {
  if (!ref.current) throw new Error("There is no image to capture.");
  return pictures.capture(ref.current);
}

export async function openShareSheet(request: ShareRequest): Promise<ShareResult> {
  const result = await pictures.share(request);
  if (!result.sheet && request.message) {
    showDialog(translate(request.url ? "shareImageDownloaded" : "shareCard"), request.message, [
      { text: translate("shareCopyText"), onPress: () => void result.copyText().catch(() => {}) },
      { text: translate("gotIt"), style: "cancel" },
    ]);
  }
  return result;
}

export function shareText(message: string): Promise<ShareResult> {
  return openShareSheet({ message });
}

async function addToPhotos(url: string): Promise<void> {
  if (!(await pictures.saveToPhotos(url))) throw new AppError("shareImagePhotosDenied");
}

/** Shares the picture with the text, or the text alone when the capture fails. */
export async function shareLongImage(ref: ImageRef, message: string, contentType: ShareContentType) {
  const url = await captureShareCard(ref).catch(() => undefined);
  return shareWithAnalytics(contentType, () => openShareSheet({ message, ...(url && { url }) }));
}

type SleepScoreCard = { score: number | null; duration: string };

/** "Last night" unless `t` has other words for the night. */
export function sleepScoreText({ score, duration }: SleepScoreCard, t: Translate = translate): string {
  return score === null
    ? t("shxShareSleepMessage", { value0: duration })
    : t("shareSleepMessage", { value0: score, value1: duration });
}

export function shareSleepScoreCard(ref: ImageRef, card: SleepScoreCard, lines?: readonly string[] | null) {
  return shareLongImage(ref, lines?.join("\n") ?? sleepScoreText(card), "sleep_score");
}

export async function saveSleepScoreImage(ref: ImageRef): Promise<void> {
  await addToPhotos(await captureShareCard(ref));
}

/** Saves or shares the picture alone, and lets go of the capture afterwards. */
export async function exportImage(ref: ImageRef, save: boolean): Promise<void> {
  const url = await captureShareCard(ref);
  try {
    await (save ? addToPhotos(url) : openShareSheet({ url }));
  } finally {
    pictures.release(url);
  }
}
